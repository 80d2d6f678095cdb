using static LangStringDefine;

/// <summary>The page of the appellations.</summary>
[Control("FancyDressPage")]
public sealed class FancyAppellationUI() : FancySonUI(EnumFancyDressUIType.Appellation, AppellationHelpTitle, AppellationHelp)
{
    protected override FancyDressBook Book => FancyDressModule.Instance.dictAppellation;

    protected override void Feed(int row, int item, int type) => FancyDressModule.FeedAppellation(row, item, type);

    protected override void ShowLook(GrowthPrototype row)
    {
        if (GloryPrototype.Of(((AppellationPrototype)row).UnlockTitleId) is { } title)
            Window.ShowTexture(title.Icon == "" ? row.Icon : title.Icon, title.Name);
    }
}

/// <summary>The page of the fashions.</summary>
[Control("FancyDressPage")]
public sealed class FancyExteriorUI() : FancySonUI(EnumFancyDressUIType.Fashion, FashionHelpTitle, FashionHelp)
{
    protected override FancyDressBook Book => FancyDressModule.Instance.dictExteriorFoster;

    protected override void Feed(int row, int item, int type) => FancyDressModule.FeedFashion(row, item, type);

    protected override void ShowLook(GrowthPrototype row)
    {
        if (FancyDressBook.LookOf(row) is { } look) Window.ShowExterior(look.PrototypeId);
    }
}

/// <summary>The page of the wings.</summary>
[Control("FancyDressPage")]
public sealed class FancyWingsUI() : FancySonUI(EnumFancyDressUIType.Wings, WingsHelpTitle, WingsHelp)
{
    protected override FancyDressBook Book => FancyDressModule.Instance.dictWingsFoster;

    protected override void Feed(int row, int item, int type) => FancyDressModule.FeedWings(row, item, type);

    protected override void ShowLook(GrowthPrototype row)
    {
        if (FancyDressBook.LookOf(row) is { } look) Window.ShowWings(look.PrototypeId);
    }
}
