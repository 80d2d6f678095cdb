/*
 * Builds the war group's window from a money bar and five tab pages, and opens it on Info. OnLoad
 * adds the pages under their EnumTab values and only then shows one, and a notification can later
 * lead to the applicants on the members' page. Closing is left to WarGroupManager, which also
 * refreshes the window when the player's fight value changes.
 */
using Engine.UI;

/// <summary>The window of the player's own war group. <see cref="WarGroupManager.ShowWarGroupUI"/> opens it.</summary>
public sealed class WarGroupPanel : WindowUI
{
    /// <summary>
    /// The numbers serve as the tabs' indices, in Add as well as in Show, so a new page needs a
    /// value of its own.
    /// </summary>
    public enum EnumTab { Info, Member, Sacrifice, Weal, Build }

    [Child("moneyGrid")] readonly Grid _moneyGrid = null!;
    [Child("Pages")] readonly TabPages _tabGroup = null!;
    [Child("infoTab")] readonly Toggle infoTab = null!;
    [Child("memberTab")] readonly Toggle memberTab = null!;
    [Child("SacrificeTab")] readonly Toggle sacrificeTab = null!;
    [Child("wealTab")] readonly Toggle wealTab = null!;
    [Child("buildTab")] readonly Toggle buildTab = null!;

    public override void OnLoad()
    {
        CharacterHelp.Instance.SetMoneyItems(_moneyGrid, EnumUIType.WarGroupPanel);
        _tabGroup.Add<WarGroupInfoUI>(infoTab, index: (int)EnumTab.Info);
        // Members, sacrifice and weal are each tied to a function of the game; Info and Build are
        // added without one.
        _tabGroup.Add<WarGroupMemberUI>(memberTab, EnumSystemOpen.WargroupMember, (int)EnumTab.Member);
        _tabGroup.Add<WarGroupSacrificeUI>(sacrificeTab, EnumSystemOpen.wargroupSacrifice, (int)EnumTab.Sacrifice);
        _tabGroup.Add<WarGroupWealUI>(wealTab, EnumSystemOpen.WargroupWeal, (int)EnumTab.Weal);
        _tabGroup.Add<WarGroupBuildUI>(buildTab, index: (int)EnumTab.Build);
        _tabGroup.Show((int)EnumTab.Info);
        // Listens to the touch itself and not to a change of tab, so that a tap on the tab already
        // chosen is noticed too.
        memberTab.Node.On(EnumButtonEvent.TouchUp, ShowMemberPanel);
        this.Listen(NotificationNames.WARGROUP_UI_OPEN_APPLYUI, ShowApplyPanel);
        this.Listen(NotificationNames.PLAYER_ATTRIBUTE_FIGHT_CHANGE, WarGroupManager.Instance.RefreshWindow);
    }

    /// <summary>
    /// Takes the same way out as the weal page does when it sends the player travelling.
    /// </summary>
    protected override void OnCloseClicked() => WarGroupManager.Instance.HideWarGroupUI();

    /// <summary>The applicants stand behind the members' tab, which is chosen already.</summary>
    void ShowMemberPanel() => Node.GetBelow<WarGroupApplyPlayerListUI>()?.ShowMemberPanel();

    void ShowApplyPanel()
    {
        // The members' page is shown first and asked for its applicants afterwards; if Get finds
        // no page, the tab is still changed.
        _tabGroup.Show((int)EnumTab.Member);
        _tabGroup.Get<WarGroupMemberUI>()?.ShowApplicants();
    }
}
