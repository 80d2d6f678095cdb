using Engine.UI;

/// <summary>The window of a player without a war group: he joins one, or founds his own.</summary>
public sealed class WarGroupApplyPanel : WindowUI
{
    public enum EnumTab { Join, Create }

    [Child("moneyGrid")] readonly Grid moneyGrid = null!;
    [Child("Pages")] readonly TabPages pages = null!;
    [Child("joinTab")] readonly Toggle joinTab = null!;
    [Child("createTab")] readonly Toggle createTab = null!;

    public override void OnLoad()
    {
        CharacterHelp.Instance.SetMoneyItems(moneyGrid, EnumUIType.WarGroupApplyPanel);
        pages.Add<WarGroupApplyDetailUI>(joinTab);
        pages.Add<WarGroupCreateUI>(createTab);
        ClickTab(EnumTab.Join);
    }

    public void ClickTab(EnumTab index) => pages.Show((int)index);
}
