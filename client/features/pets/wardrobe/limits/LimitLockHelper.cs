/// <summary>Reads conditions like "1,40" from tables, and tests lists of them.</summary>
public static class LimitLockHelper
{
    public static List<ILimitable>? ConvertLimitListArray(string[]? entries) =>
        entries is null or [] ? null : [.. entries.Select(ConvertLimitData).OfType<ILimitable>()];

    public static ILimitable? ConvertLimitData(string? entry) => LimitFactory.CreateLimit(XmlUtil.ParseString<int>(entry, XmlUtil.Commas));

    /// <summary>Whether one of them is not met.</summary>
    /// <param name="showTips">Tells of the first such.</param>
    public static bool IsLimit(List<ILimitable>? conditions, bool showTips)
    {
        var unmet = conditions?.Find(static condition => condition.IsLimit());
        if (showTips) ShowLimitTips(unmet);
        return unmet is not null;
    }

    static void ShowLimitTips(ILimitable? condition) => condition?.ShowTips();
}
