/// <summary>Decides what selecting an NPC leads to, and keeps it turned to the player while they talk.</summary>
public sealed class InteractManager : Singleton<InteractManager>
{
    /// <summary>The setting that says how near the player must be.</summary>
    const int DistanceID = 4001;

    static readonly FromTables<float> _interactDistance = new(() => SystemPrototype.GetFloatParam(DistanceID));

    /// <summary>The NPC that has turned to the player.</summary>
    CharacterEntity? _tempEntity;

    public static float GetInteractDistance() => _interactDistance.Value;

    /// <summary>On the level: heights count in none of these.</summary>
    public static float GetDistance(Vector3 a, Vector3 b) => Vector2.Distance(new(a.X, a.Z), new(b.X, b.Z));

    public static bool IsInInteractionDistance(Vector3 a, Vector3 b, float distance) => GetDistance(a, b) <= distance;

    /// <param name="distance">None for the reach in which one can talk.</param>
    public static bool IsInInteractionDistance(BaseEntity? a, BaseEntity? b, float? distance = null) =>
        a is not null && b is not null && IsInInteractionDistance(a.position, b.position, distance ?? GetInteractDistance());

    /// <summary>Of the player.</summary>
    public static bool IsInInteractionDistance(BaseEntity? entity, float? distance = null) =>
        IsInInteractionDistance(EntityManager.User, entity, distance);

    /// <summary>True when the camps forbid talking.</summary>
    public static bool CheckCamp(BaseEntity entity) =>
        EntityManager.User is not { } user
        || (EnumCamp)CampPrototype.GetRelation(user.campId, entity.campId) is not (EnumCamp.Neutral or EnumCamp.Friendly);

    /// <summary>Runs the option that the player has picked.</summary>
    public void SelectInteractivePrototype(InteractConditionBase? option)
    {
        if (option is null) return;
        option.ExcuteSomthing();
        ResetTempEntity();
    }

    /// <summary>Runs a row's option without the talk window, if it is offered to the player.</summary>
    public void SelectInteractivePrototype(int id, BaseEntity? entity) =>
        SelectInteractivePrototype(InteractHelper.Offered(id, entity, showTip: true));

    /// <summary>The NPC that had turned to the player turns back.</summary>
    public void ResetTempEntity()
    {
        _tempEntity?.ServerSetForward(_tempEntity.serverForward);
        _tempEntity = null;
    }

    public override void On_Update(float ElapsedSeconds)
    {
        if (_tempEntity is not null && !IsInInteractionDistance(_tempEntity)) ResetTempEntity();
    }

    public override void On_Init()
    {
        Listen(NotificationNames.SELECT_PLAYER, EventSelectEntity);
        Listen(NotificationNames.SELECT_PLAYER_AGAIN, EventSelectEntity);
        Listen(NotificationNames.CLEAR_SELECT_PLAYER, EventClearSelectEntity);
    }

    void EventClearSelectEntity(Notification notification) => ResetTempEntity();

    void EventSelectEntity(Notification notification)
    {
        if (!long.TryParse(notification.Content?.ToString(), out long id) || EntityManager.Instance.GetEntity(id) is not { } entity) return;
        LogCtrl.Debug("选中 {0} {1} {2}", id, entity.entityName, Clock.Frame);
        if (GreatWallModule.Instance.IsFlag(entity))
        {
            GreatWallModule.OpearteFlag(entity);
            return;
        }
        if (CheckCamp(entity)) return;
        bool isQuests = MissionManager.Instance.CanMissionInteract(entity, isSelect: true);
        if (isQuests || IsInInteractionDistance(entity) && IsSelectEntityInteractNPC(entity)) SetNpcDirection(entity);
        if (entity.EntityBid == EnumBID.Gather && MissionManager.Instance.GetTargetMissionInfo(entity, isSelect: false) is null)
            MessageTipsManager.ShowMessage(LangStringDefine.Mission_NeedsNone);
    }

    /// <summary>Lets an NPC speak, or do its one deed. False for all who do neither.</summary>
    public bool IsSelectEntityInteractNPC(BaseEntity entity)
    {
        if (entity.EntityBid != EnumBID.NPC) return false;
        if (entity is not NPCEntity { npcPrototype: { } row } npc)
        {
            LogCtrl.Error(" IsSelectEntityInteractNPC  Error " + entity);
            return false;
        }
        if (!npc.CanInteraction) return false;
        var options = InteractHelper.GetAvailableInteract(row.InteractionID, npc);
        if (row.OpenUI != 0) SelectInteractivePrototype(options.FirstOrDefault());
        else if (MissionManager.GetNpcDialogueContent(npc) is { Length: > 0 } line)
            Screens.OpenMutexUI(EnumUIType.Panel_NPCDialogueUI, [npc, options, line]);
        return true;
    }

    /// <summary>The NPC and the player turn to each other, if the NPC is one that does.</summary>
    public void SetNpcDirection(BaseEntity entity)
    {
        ResetTempEntity();
        if (entity is not NPCEntity { EntityBid: EnumBID.NPC, npcPrototype.FaceTo: 1 } npc || EntityManager.User is not { } user) return;
        _tempEntity = npc;
        npc.LookAtTarget(user);
        user.LookAtTarget(npc);
    }
}
