/// <summary>Makes conditions from a table's numbers, and from costs.</summary>
public static class LimitFactory
{
    /// <param name="values">The kind and its parameter.</param>
    public static ILimitable? CreateLimit(int[]? values)
    {
        // The array must hold exactly two numbers; null, an empty one or a longer one gives null
        // without a log line. For example, 1 and 40 become LimitLevel(40).
        if (values is not [var type, var param]) return null;
        ILimitable? limit = (EnumUnlockType)type switch
        {
            EnumUnlockType.Level => new LimitLevel(param),
            EnumUnlockType.TransformPreviousID => new LimitPrevious<TransformersModule>(type, param),
            EnumUnlockType.WingsPreviousID => new LimitPrevious<WingsModule>(type, param),
            EnumUnlockType.ExteriorPreviousId => new LimitPrevious<ExteriorModule>(type, param),
            EnumUnlockType.MountPreviousId => new LimitPrevious<MountModule>(type, param),
            _ => null,
        };
        // Reached by a well-formed pair whose kind the switch lacks, such as 6 for CostGameReward,
        // which needs a GameReward and not a number.
        if (limit is null) LogCtrl.Error($" Create Limit Data Error {type}   {param}");
        return limit;
    }

    public static List<ILimitable>? CreateLimit(List<GameReward>? rewards) =>
        rewards is null or [] ? null : [.. rewards.Select(reward => new LimitGameReward(reward))];
}
