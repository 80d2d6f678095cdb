/// <summary>Which attack mode the player is in. The answers are -1 without a player or without a row.</summary>
public sealed partial class IdentityManager
{
    const int noMode = -1;

    static int? UserMode => EntityManager.User?.GetIntAttribute((int)EnumAttributeType.PKMode);

    /// <summary>An identity's mode keeps its own id; any other stands for its group.</summary>
    public static int GetPkMode(int pkId) => GroupOf(pkId) switch
    {
        (int)EnumPKModeCampType.Identity => pkId,
        var group => group,
    };

    public static int GetUserPkMode() => UserMode is { } mode ? GetPkMode(mode) : noMode;

    public static int GetIdentityPkMode() => GetUserPkMode();

    public static bool IsPkMode(int pkId) => UserMode == GetPkMode(pkId);

    public static int GetPkModeGroup() => UserMode is { } mode ? GroupOf(mode) : noMode;

    static int GroupOf(int pkId) => PkModePrototype.Of(pkId)?.group ?? noMode;
}
