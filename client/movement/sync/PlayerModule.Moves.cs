using static CommonUtils;

public sealed partial class PlayerModule
{
    public static void UserSendMove(Vector3 pos, Vector3 dir, long entityId) => Send(new CGSendMove
    {
        Pos = ToPBVector3(pos), Direction = NomallizeToPBVector3(dir), ObjectId = entityId, MoveTime = TimeManager.GetTimeStamp(),
    });

    public static void UserSendStop(Vector3 pos, Vector3 dir, long entityId) =>
        Send(new CGStopMove { StopPos = ToPBVector3(pos), StopDirection = NomallizeToPBVector3(dir), ObjectId = entityId });

    public static void SendLookAt(Vector3 dir, long entityId) =>
        Send(new CGChangeDirection { ObjectId = entityId, StopDirection = ToPBVector3(dir) });

    public static void PetSendMove(Vector3 pos, Vector3 dir, long entityId) =>
        Send(new CGPetSendMove { Pos = ToPBVector3(pos), Direction = NomallizeToPBVector3(dir), ObjectId = entityId });

    public static void PetSendStop(Vector3 pos, Vector3 dir, long entityId) =>
        Send(new CGPetStopMove { StopPos = ToPBVector3(pos), StopDirection = NomallizeToPBVector3(dir), ObjectId = entityId });

    public static void SendPetLookAt(Vector3 dir, long entityId) =>
        Send(new CGPetChangeDirection { ObjectId = entityId, StopDirection = ToPBVector3(dir) });

    /// <summary>Asks to be put at the far end of a link.</summary>
    public static void SendMsgCGResetPos(int id) => Send(new CGResetPos { SceneLinkId = id });

    /// <summary>For a developer who tries a server's echo; he registers <see cref="HandleTestMove"/> for the answer.</summary>
    public static void SendTestPos(Vector3 pos, Vector3 dir)
    {
        Send(new CGTestMove { Pos = ToPBVector3(pos), Direction = NomallizeToPBVector3(dir) });
        LogCtrl.Error("Test move sent: {0} towards {1}", pos, dir);
    }

    public static void HandleTestMove(GCTestMove message) =>
        LogCtrl.Error("Test move heard: {0} towards {1}", ToVector3(message.Pos), ToVector3(message.Direction));

    static CharacterEntity? Character(long id) => EntityManager.Instance.GetEntity<CharacterEntity>(id);

    static void HandleSendMove(GCSendMove message)
    {
        if (EntityManager.IsUser(message.ObjectId)) LogCtrl.Error("The server sent the player's own move back.");
        else Character(message.ObjectId)?.SeverNotifyStartMove(ToVector3(message.Pos), ToVector3(message.Direction));
    }

    static void HandleStopMove(GCStopMove message)
    {
        if (!EntityManager.IsUser(message.ObjectId))
        {
            Character(message.ObjectId)?.ServerNotifyStopMove(ToVector3(message.StopPos), ToVector3(message.StopDirection));
            return;
        }
        LogCtrl.Error("The server stops the player at {0}.", ToVector3(message.StopPos));
        if (EntityManager.User is not { } user) return;
        AIController.Instance.StopAIAction(user.entityId);
        user.ForceMoveTo(ToVector3(message.StopPos));
    }

    static void HandleEntityDirChange(GCChangeDirection message)
    {
        if (Character(message.ObjectId) is { } other and not (UserEntity or UserPetEntity))
            other.ServerSetForward(ToVector3(message.StopDirection));
    }

    static void HandleResetEntityPos(GCResetPos message)
    {
        ModuleHelper.sceneModule?.Place(message.ObjectId, message.StopPos, message.StopDirection);
        if (EntityManager.Instance.GetEntity<BaseEntity>(message.ObjectId) is not { } entity) return;
        LogCtrl.Debug("{0} is put from {1} to {2}", entity.entityName, entity.position, ToVector3(message.StopPos));
        entity.ForceMoveTo(ToVector3(message.StopPos));
        entity.SetForward(ToVector3(message.StopDirection));
        (entity as UserEntity)?.skillPlayer?.ClearCachePos();
    }
}
