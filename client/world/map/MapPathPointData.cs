/// <summary>What a mark on the map stands for. AllPositiveNumber tells of a change to any kind but the path.</summary>
public enum EnumMapPointDataType { Path = -1, None, TeamMember, GrateWall, WorldBoss, Fortress, AllPositiveNumber }

/// <summary>Somebody or something that the map shows.</summary>
/// <param name="Key">Whose it is: the id of a player, a boss or a flag.</param>
/// <param name="IntParam">Of a flag its colour: one of the constants here.</param>
public sealed record MapPathPointData(long Key, Vector3 Position, EnumMapPointDataType Type, int IntParam = 0)
{
    /// <summary>The settings that name the flags' sprites.</summary>
    public const int RedFlag = 2110, ColourlessFlag = 2111, BlueFlag = 2112;

    const int metresBetweenDots = 6;

    /// <summary>The dots of the way that the player walks, from its end back to him.</summary>
    public static List<Vector3> CreateDataPath() =>
        Thin(EntityManager.User?.astarComponent?.astarController?.GetRuntimePathSmoother().GetPath(1, reverse: true) ?? []);

    /// <param name="steps">A metre apart. A very short way gets no dots.</param>
    public static List<Vector3> Thin(IReadOnlyList<Vector3> steps) =>
        steps.Count < metresBetweenDots ? [] : [.. steps.Where((_, i) => i % metresBetweenDots == 0), steps[^1]];
}
