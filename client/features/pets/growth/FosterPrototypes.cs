/// <summary>One level of an appellation.</summary>
public sealed class AppellationPrototype : GrowthPrototype
{
    [Row<GloryPrototype>] public int UnlockTitleId { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        base.OnLoadData(element);
        UnlockTitleId = element.Int("title");
    }
}

/// <summary>One level of a fashion.</summary>
public sealed class ExteriorFosterPrototype : GrowthPrototype
{
    /// <summary>His, then hers; owning any of them unlocks it.</summary>
    [Row<ExteriorPrototype>] public List<int> UnlockFashionId { get; private set; } = [];

    protected override void OnLoadData(XmlRow element)
    {
        base.OnLoadData(element);
        UnlockFashionId = GetPrototypeList(element, "exterior", '|');
    }
}

/// <summary>One level of a pair of wings.</summary>
public sealed class WingsFosterPrototype : GrowthPrototype
{
    /// <summary>The first is shown; owning any of them unlocks it.</summary>
    [Row<WingsPrototype>] public List<int> UnlockWings { get; private set; } = [];

    protected override void OnLoadData(XmlRow element)
    {
        base.OnLoadData(element);
        UnlockWings = GetPrototypeList(element, "wings", '|');
    }
}
