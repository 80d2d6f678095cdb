/// <summary>The flags: which may be taken, taking one, and their marks on the map.</summary>
public sealed partial class GreatWallModule
{
    const int flagReach = 5015;       // a setting

    public static BattleFieldPrototype? GetGreateWallBattleField() => BattleFieldPrototype.Of(1);

    public static bool IsGreateWallFlagNone(int sid) => sid == GetGreateWallBattleField()?.flagColorless;

    public static bool IsGreateWallFlagBlue(int sid) => sid == GetGreateWallBattleField()?.flagBlue;

    public static bool IsGreateWallFlagRed(int sid) => sid == GetGreateWallBattleField()?.flagRed;

    /// <summary>A flag that the player may take: any but his own camp's.</summary>
    public bool IsFlag(BaseEntity? be)
    {
        if (be is not { EntityBid: EnumBID.Flag, EntitySid: var sid } || GetGreateWallBattleField() is null) return false;
        bool isOwn = CurrentCamp == EnumGreatWallCampType.Blue && IsGreateWallFlagBlue(sid)
            || CurrentCamp == EnumGreatWallCampType.Red && IsGreateWallFlagRed(sid);
        return !isOwn;
    }

    /// <summary>Whether who fights by himself goes to meet the other camp: not with a flag on his shoulder, nor from beside his own.</summary>
    public bool Calls(UserEntity user) => CurrentStatus == EnumGreateWallStatusType.Begin && !user.HasFlag
        && !EntityManager.Instance.IsBesideUser(be => be.EntityBid == EnumBID.Flag && !IsFlag(be));

    /// <summary>The nearest that he may take, also where he doesn't see it.</summary>
    public Vector3? NextFlag(Vector3 here)
    {
        int own = CurrentCamp == EnumGreatWallCampType.Blue ? MapPathPointData.BlueFlag : MapPathPointData.RedFlag;
        return MapManager.Instance.GetListPath().Where(mark => mark.Type == EnumMapPointDataType.GrateWall && mark.IntParam != own)
            .MinBy(mark => InteractManager.GetDistance(here, mark.Position))?.Position;
    }

    /// <summary>Takes a flag, and walks to it first if need be.</summary>
    public static void OpearteFlag(BaseEntity be)
    {
        const float stopsBefore = 1;
        if (IsInReach(be)) getTheFlag(be.entityId, be.EntitySid, be);
        else MapTransferManager.TransferMapNone(be.position, _ => moveToFlagEnd(be), stopsBefore);
    }

    static void moveToFlagEnd(BaseEntity entity)
    {
        bool isThere = EntityManager.Instance.GetEntity(entity.entityId) == entity;
        if (isThere && IsInReach(entity)) getTheFlag(entity.entityId, entity.EntitySid, entity);
    }

    static void getTheFlag(long pid, int sid, BaseEntity entity)
    {
        const int start = 1;
        if (EntityManager.User is not { } user) return;
        if (user.HasFlag)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.GreatWall_HasFlag);
            return;
        }
        user.LookAtTarget(entity);
        ModuleHelper.playerModule?.SendCGGather(sid, pid, start, null);
    }

    static bool IsInReach(BaseEntity flag) => InteractManager.IsInInteractionDistance(flag, SystemPrototype.GetFloatParam(flagReach));

    static void handleGCPushFlagPos(GCPushMapFlagPos flag) =>
        MapManager.Instance.AddIfNoExistMovePath(new(flag.Id, CommonUtils.ToVector3(flag.Pos), EnumMapPointDataType.GrateWall,
            IsGreateWallFlagBlue(flag.Sid) ? MapPathPointData.BlueFlag
            : IsGreateWallFlagRed(flag.Sid) ? MapPathPointData.RedFlag
            : IsGreateWallFlagNone(flag.Sid) ? MapPathPointData.ColourlessFlag : 0));

    static void handleGCPushMapFlagDel(GCPushMapFlagDel flag) =>
        MapManager.Instance.ClearData(flag.Id, EnumMapPointDataType.GrateWall);
}
