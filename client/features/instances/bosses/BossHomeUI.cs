/*
 * Shows one boss at a time, with the tabs and lists that lead to the others, from the rows in
 * BossHomeModule.BossData, which are sorted by type and then by group. A tab or group click comes
 * down to Choose, which picks a default boss and passes it to btnBoss_Click, as a click on a boss
 * does directly. There curSelectData is set before the left and right panes and ShowLists are
 * drawn, because ShowLists derives the tabs, groups and bosses from it. Notifications redraw the
 * same boss without choosing again.
 */
using Engine.UI;

/// <summary>The bosses by type and group, and the one that is chosen. Parameter: the type to begin with.</summary>
public sealed class BossHomeUI : WindowUI
{
    [Child("Money_Grid")] readonly Grid gdMoney = null!;
    [Child("Grid_Toggle")] readonly Grid gdToggle = null!;
    [Child("bottom/Grid")] readonly Grid gdState = null!;
    [Child("bottom/sv")] readonly CellList svBoss = null!;
    [Child("left")] readonly BossHomeStage left = null!;
    [Child("right")] readonly BossHomeDetail right = null!;

    BossHomePrototype? curSelectData;

    static BossHomeModule Module => BossHomeModule.Instance;

    public override void OnLoad()
    {
        TipsManager.Instance.HideTips();
        CharacterHelp.Instance.SetMoneyItems(gdMoney, UIType);
        this.Listen(handleExchangeItem, NotificationNames.BOSS_HOME_EXCHANGE_ITEM, NotificationNames.BOSS_HOME_RED_POINT,
            NotificationNames.SYSTEM_OPEN_FUNCTION);
        int type = Param(0, otherwise: 1);
        // A type that the tables don't hold gives way to the first one there. With no types at all
        // this yields 0, showBossType finds nothing, and curSelectData stays null.
        showBossType(BossHomeModule.BossData.ContainsKey(type) ? type : BossHomeModule.BossData.Keys.FirstOrDefault());
    }

    /// <summary>
    /// Three tries in falling order: a row that suits identity and level and has a BossHome in the
    /// module, then one that suits the identity, then the first row. The list must not be empty, or
    /// rows[0] throws.
    /// </summary>
    static BossHomePrototype getDefaultShowBoss(List<BossHomePrototype> rows) =>
        rows.Find(row => row is { SuitsIdentity: true, SuitsLevel: true } && Module.GetBossHome(row.PrototypeId) is not null)
        ?? rows.Find(row => row.SuitsIdentity) ?? rows[0];

    /// <summary>His group isn't sought by its name, which may stand there in another language.</summary>
    static List<BossHomePrototype> Beside(BossHomePrototype boss) => BossHomeModule.BossData[boss.BOSSType].Values
        .First(rows => rows.Contains(boss)).FindAll(row => row.SuitsIdentity && row.Npc is not null);

    void showBossType(int type)
    {
        if (BossHomeModule.BossData.TryGetValue(type, out var groups)) Choose([.. groups.Values.SelectMany(rows => rows)]);
    }

    void Choose(List<BossHomePrototype> rows)
    {
        var boss = getDefaultShowBoss(rows);
        btnBoss_Click(boss);
        // The chosen boss can be missing from the list, since the default may be a row that Beside
        // leaves out; its index is then -1, and the list goes to the top.
        svBoss.ScrollTo(Math.Max(0, svBoss.SelectedIndex));
    }

    /// <summary>
    /// Type 1 and types out of range share BossHome_1; type 3, for example, gives BossHome_1 + 2.
    /// The enum's members must therefore follow one another in the order of the types.
    /// </summary>
    static EnumSystemOpen FunctionOf(int type) => type is > 1 and <= BossHomePrototype.LastIdentityType
        ? EnumSystemOpen.BossHome_1 + (type - 1) : EnumSystemOpen.BossHome_1;

    void shopToggle_Click(int type)
    {
        // When the function is closed or the type is already shown, the lists are drawn again from
        // curSelectData, so that the tab marked is the one whose boss is on screen.
        if (SystemOpenLimitManager.Instance.IsOpen(FunctionOf(type), sendMsg: true) && type != curSelectData?.BOSSType) showBossType(type);
        else ShowLists();
    }

    void btnState_Click(List<BossHomePrototype> group)
    {
        // The group buttons are made by ShowLists, which needs a chosen boss, so curSelectData is
        // set by the time one is clicked.
        if (!group.Contains(curSelectData!)) Choose(group);
    }

    void btnBoss_Click(BossHomePrototype row)
    {
        // A second click on the same boss draws nothing. A refresh therefore can't go through
        // here, and handleExchangeItem calls the panes itself.
        if (row == curSelectData) return;
        curSelectData = row;
        left.showLeft(row);
        right.showRight(row);
        ShowLists();
    }

    /// <summary>Entries, red points and the bosses' states change together; at a new level, so does what he may fight.</summary>
    void handleExchangeItem()
    {
        ShowLists();
        left.ShowEntries();
        if (curSelectData is not null) right.showRight(curSelectData);
    }

    void ShowLists()
    {
        if (curSelectData is not { } shown) return;
        // Read once for each redraw and captured by IsReady, so that tabs, groups and bosses show
        // their red points from the same result.
        var ready = Module.GetRedPointData();
        gdToggle.Show<ShopToggleItem, int>(BossHomeModule.BossData.Keys, (tab, type) =>
        {
            tab.Init(BossHomeModule.BossData[type].GetAt(0).Value[0].TypeName, type == shown.BOSSType, ready.Contains(type));
            TabPages.Shade(tab.Node, FunctionOf(type));
        }, shopToggle_Click);
        loadBossState(shown, IsReady);
        loadBossList(shown, IsReady);

        bool IsReady(BossHomePrototype row) => ready[row.BOSSType].Contains(row.PrototypeId);
    }

    /// <summary>A type with one group has no buttons for it.</summary>
    void loadBossState(BossHomePrototype shown, Predicate<BossHomePrototype> isReady)
    {
        var groups = BossHomeModule.BossData[shown.BOSSType].Values;
        // A group's button is marked when it holds the chosen boss, and has a red point when at
        // least one of its rows is ready, even one that the boss list leaves out.
        gdState.Show<ShopToggleItem, List<BossHomePrototype>>(groups.Count > 1 ? groups : [], (tab, rows) =>
            tab.Init(rows[0].GroupName, rows.Contains(shown), rows.Exists(isReady)), btnState_Click);
    }

    void loadBossList(BossHomePrototype shown, Predicate<BossHomePrototype> isReady)
    {
        var bosses = Beside(shown);
        svBoss.Show<BossHomeBtnItem, BossHomePrototype>(bosses, (button, row) => button.Init(row, isReady(row)), btnBoss_Click);
        // The index is sought in the same filtered list that was just shown; one from the
        // unfiltered group could mark the wrong button.
        svBoss.Select(bosses.IndexOf(shown));
    }
}
