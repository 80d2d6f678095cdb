using static LangStringDefine;

/// <summary>The page of the appellations.</summary>
[Control("FancyDressPage")]
public sealed class FancyAppellationUI() : FancySonUI(AppellationHelpTitle, AppellationHelp)
{
    protected override FancyDressBook Book => FancyDressModule.Instance.Appellations;

    protected override void Send(int templateId, int item, int type) =>
        NetManager.Instance.Send(new CGAddSalutationExp { TemplateID = templateId, Item = item, Type = type });
}

/// <summary>The page of the fashions.</summary>
[Control("FancyDressPage")]
public sealed class FancyExteriorUI() : FancySonUI(FashionHelpTitle, FashionHelp)
{
    protected override FancyDressBook Book => FancyDressModule.Instance.Fashions;

    protected override void Send(int templateId, int item, int type) =>
        NetManager.Instance.Send(new CGAddClothesExp { TemplateID = templateId, Item = item, Type = type });
}

/// <summary>The page of the wings.</summary>
[Control("FancyDressPage")]
public sealed class FancyWingsUI() : FancySonUI(WingsHelpTitle, WingsHelp)
{
    protected override FancyDressBook Book => FancyDressModule.Instance.Wings;

    protected override void Send(int templateId, int item, int type) =>
        NetManager.Instance.Send(new CGAddLimbExp { TemplateID = templateId, Item = item, Type = type });
}
