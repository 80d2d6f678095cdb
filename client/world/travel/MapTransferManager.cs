/// <summary>The one way on which features take the player somewhere: to a place, to somebody, into another scene.</summary>
public sealed partial class MapTransferManager : Singleton<MapTransferManager>
{
    /// <summary>So many metres short of its goal a walk to a place or a person usually ends.</summary>
    public const float Near = 2;

    AStarFindEventData? _findData;
    Vector3 _position, setOutFrom;
    float _offsetStop;

    /// <summary>Since when he could go on after a fight.</summary>
    double calmSince;

    public EnumTransMoveState MoveState { get; private set; }

    /// <summary>Walks to a place in this scene.</summary>
    /// <param name="offset">How far from it the walk ends.</param>
    public static void TransferMapNone(Vector3 position, Action<EventArgsAStarFind>? callback, float offset) =>
        Instance.MovePosition(position, offset, new(position, offset, callback));

    /// <summary>Walks to a place in this scene, and looks there for a figure of one row, which the callback gets.</summary>
    /// <param name="radius">How far around to look.</param>
    public static void TransferMapSid(Vector3 position, Action<EventArgsAStarFind>? callback, int sid, bool isSelect,
        float offset, float radius) =>
        Instance.MovePosition(position, offset, new(position, offset, callback, isSelect, entity => entity.EntitySid == sid, radius));

    /// <summary>
    /// The player wants to go somewhere, which ends his quest's run: he flies to the scene unless he is there, and walks on.
    /// </summary>
    public static void TransferMapNone(int sceneId, Vector3 position, Action<EventArgsAStarFind>? callback, float offset) =>
        Travel(sceneId, () => TransferMapNone(position, callback, offset));

    public static void TransferMapSid(int sceneId, Vector3 position, Action<EventArgsAStarFind>? callback, int sid, bool isSelect,
        float offset, float radius) =>
        Travel(sceneId, () => TransferMapSid(position, callback, sid, isSelect, offset, radius));

    /// <summary>A walk that can't begin now, in a skill or under a spell, begins as soon as it can.</summary>
    public void MovePosition(Vector3 position, float offset, AStarFindEventData findData)
    {
        if (EntityManager.User is { IsDeath: true })
        {
            MessageTipsManager.ShowMessage(LangStringDefine.RiseFirst);
            return;
        }
        (_position, _offsetStop, _findData) = (position, offset, findData);
        if (!TeamModule.Follows) MoveState = TryMovePosition();
    }

    /// <summary>Something has held him up. He looks for a way from there, unless he gets no further.</summary>
    public void GoRound(AStarFindEventData? held)
    {
        if (held is null || held != _findData) return;
        if (InteractManager.GetDistance(EntityManager.User!.position, setOutFrom) > Near) MoveState = EnumTransMoveState.TryMove;
        else MessageTipsManager.ShowMessage(LangStringDefine.NoWayThere);
    }

    /// <summary>The player has taken over: the walk ends, and all that was to follow it.</summary>
    public void StopAutoFind()
    {
        (_sceneCallback, lateWish) = (null, null);
        StopWalk();
    }

    public void StopWalk()
    {
        (_findData, MoveState) = (null, EnumTransMoveState.None);
        AIController.Instance.StopAIAction(EntityManager.UserId);
    }

    /// <summary>
    /// He strikes somebody on his way. After the fight, or when he lets the next foe bite, and after the talk or window that he has
    /// opened, he goes on, unless he has begun something else.
    /// </summary>
    public void HoldWalk()
    {
        if (Goal is { } held && held == _findData) (MoveState, calmSince) = (EnumTransMoveState.AfterFight, Clock.Time);
    }

    /// <summary>Where he is walking now, and what is to happen there.</summary>
    public static AStarFindEventData? Goal =>
        AIController.Instance.GetAction<AStarFindEvent>(static action => action is AStarFindEvent { isDelete: false })?.FindData;

    static bool MayGoOn => EntityManager.User is { moveToAttack: false } user && !Screens.IsWindowInUse
        && (!user.IsEnterFight || user.CanCastSkill() && !Engine.UI.Intent.HasActedWithin(UserEntity.SecondsToStrikeOn));

    static bool IsBusyElsewhere =>
        HangUpManager.Instance.IsHangUp || SmallProgressManager.Instance.IsBusy || EntityManager.User is { IsFindingPath: true };

    /// <summary>Out of a fight he mounts again, if his way is still long.</summary>
    public static void ChangeFightState(bool fights)
    {
        if (!fights && Goal is { } goal) SurfaceManager.OnMount(goal.Position);
    }

    public override void On_Update(float ElapsedSeconds)
    {
        const float calm = 1;       // the server takes a moment to tell that a fight has begun
        if (MoveState == EnumTransMoveState.AfterFight)
        {
            if (!MayGoOn) calmSince = Clock.Time;
            else if (Clock.Time >= calmSince + calm) MoveState = IsBusyElsewhere ? EnumTransMoveState.None : EnumTransMoveState.TryMove;
        }
        if (MoveState == EnumTransMoveState.TryMove) MoveState = TryMovePosition();
        BeginLateWish();
    }

    static void Travel(int sceneId, Action walk) => Instance.ChangeScene(sceneId, flown =>
    {
        if (!flown) UserActionListener.ListenInitiativeMove();
        walk();
    }, isOwnWish: true);

    EnumTransMoveState TryMovePosition()
    {
        HangUpManager.Instance.Stop();
        setOutFrom = EntityManager.User?.position ?? default;
        bool started = AIController.Instance.DoMove<AStarFindEvent>(EntityManager.User, _position, _offsetStop, [_findData]);
        if (started) LogCtrl.Debug("寻路 {0} 从 {1} 读条 {2}", _position, EntityManager.User?.position, SmallProgressState);
        if (SmallProgressState) SmallProgressManager.Instance.StopSmallProgress(false);
        return started ? EnumTransMoveState.Move : EnumTransMoveState.TryMove;
    }
}
