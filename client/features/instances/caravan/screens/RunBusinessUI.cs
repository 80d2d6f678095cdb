using Engine.UI;

/// <summary>The trader's window, in which a merchant loads his car.</summary>
public sealed class RunBusinessUI : WindowUI
{
    [Child("titleTemplate/moneyGrid")] readonly Grid _moneyGrid = null!;
    [Child("toggleBuy")] readonly Toggle _toggleBuy = null!;
    [Child("Pages")] readonly TabPages pages = null!;

    public override void OnLoad()
    {
        CharacterHelp.Instance.SetMoneyItems(_moneyGrid, UIType);
        pages.Add<RunBusinessCommodityUI>(_toggleBuy);
        pages.Show(0);
    }
}
