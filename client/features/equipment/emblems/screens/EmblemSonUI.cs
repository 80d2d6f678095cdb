/*
 * Carries the flow that both emblem tabs share. OnWake wires buttons and notifications, OnShown
 * fills the list and chooses an emblem, and the list's click handler stores it in curSelectGroup
 * and calls Refresh. Refresh draws the emblem, asks for the red points, then hands the current row
 * and record to the tab's OnRefreshMiddle and OnRefreshRight. The answer about red points comes
 * back as a notification and redraws the list through handleRedpoint. A tab fills the right side
 * with LoadProps and LoadCost, or clears it with showRightEmpty.
 */
using Engine.UI;
using CostItem = CostItemHelper.CostItem;

/// <summary>What both tabs of the emblems share: the list, the chosen emblem, and what its next step brings and costs.</summary>
public abstract class EmblemSonUI : ShownPage
{
    /// <summary>Settings.</summary>
    public const int EmblemEffect = 775, StageEffect = 776, StrengthEffect = 777;

    [Child("right/Step/BtnActivate")] protected readonly Button btnActivate = null!;
    [Child("right/Step/BtnStrength")] protected readonly Button btnStrength = null!;
    [Child("right/Step/BtnUpdate")] protected readonly Button btnUpdate = null!;

    [Child("left/sv")] readonly CellList svLeft = null!;
    [Child("middle")] readonly EmblemFace face = null!;
    [Child("middle/info")] readonly Button btnInfo = null!;
    [Child("middle/goEffect")] readonly Node goEffect = null!;
    [Child("right/fight")] readonly Label lblFight = null!;
    [Child("right/sv")] readonly CellList svRight = null!;
    [Child("right/Step")] readonly Node step = null!;
    [Child("right/Step/costTips")] readonly Label lblCostTips = null!;
    [Child("right/Step/Cost")] readonly CommonIcon costIcon = null!;
    [Child("right/Step/tips")] readonly Label lblTips = null!;

    protected static EmblemModule Module => EmblemModule.Instance;

    protected abstract EnumEmblemUIType uiType { get; }

    /// <summary>The emblem that is shown; 0 for none.</summary>
    protected int curSelectGroup { get; private set; }

    protected IEnumerable<GodWeaponSkillItem> stoneList => face.Stones;

    /// <summary>Whether there is a next step and the bag has its cost; the player is told if not.</summary>
    protected static bool IsCanOperate(int nextId, List<int> cost)
    {
        // On the top level the message is all: the second condition isn't reached, so the cost
        // isn't checked.
        if (nextId == 0) MessageTipsManager.ShowMessage(LangStringDefine.GrowthAtTop);
        return nextId != 0 && CostItem.OfKind(cost).Check();
    }

    /// <summary>Where a tab begins to listen; it hears only while it is shown.</summary>
    protected abstract void On_Awake();

    protected abstract void On_Disable();

    protected abstract void OnBtnInfoClick();

    protected virtual void OnBtnStrengthClick() { }

    protected virtual void OnBtnUpdateClick() { }

    protected virtual void OnBtnActivateClick() { }

    /// <param name="record">None while the emblem isn't active.</param>
    protected abstract void OnRefreshMiddle(EmblemPrototype row, EmblemInfo? record);

    protected virtual void OnRefreshRight(EmblemPrototype row, EmblemInfo? record) { }

    /// <summary>
    /// Sealed so that a tab can't lose the shared handlers; it adds its own in On_Awake, which runs
    /// last.
    /// </summary>
    protected sealed override void OnWake()
    {
        btnInfo.OnClick(OnBtnInfoClick);
        btnUpdate.OnClick(OnBtnUpdateClick);
        btnActivate.OnClick(OnBtnActivateClick);
        btnStrength.OnClick(OnBtnStrengthClick);
        ListenWhileShown(NotificationNames.EMBLEM_REFRESH_RED_POINT, points => handleRedpoint(EmblemRedPointData.Of(points, uiType)));
        ListenWhileShown(NotificationNames.EMBLEM_UPDATE, _ => Refresh());
        ListenWhileShown(NotificationNames.EMBLEM_STONE_EFFECT, handleStoneEffect);
        ListenWhileShown(NotificationNames.EMBLEM_STONE_LINE_VISIBLE, handleRender);
        On_Awake();
    }

    /// <summary>
    /// The window hands its emblem over only once, so a later showing gets 0 and starts with the
    /// first emblem.
    /// </summary>
    protected sealed override void OnShown() => loadList(Node.GetAbove<EmblemUI>()?.TakeGroup() ?? 0);

    protected sealed override void OnDisabled()
    {
        // Without this, choosing the same emblem at the next showing would look like a repeated
        // click to GodWeaponItem_Click, and nothing would be drawn.
        curSelectGroup = 0;
        UIParticleController.StopAt(goEffect);
        On_Disable();
    }

    protected void Play(int effect) => UIParticleController.PlaySetting(goEffect, effect);

    /// <summary>Shows the chosen emblem as it is now.</summary>
    protected void Refresh()
    {
        if (Module.CurrentRow(curSelectGroup) is not { } row) return;
        var record = Module.GetEmblemInfoByGroupId(curSelectGroup);
        // The cells must stand before OnRefreshMiddle, where the stone tab marks one of them as
        // selected.
        RefreshStones(row);
        OnRefreshMiddle(row, record);
        OnRefreshRight(row, record);
    }

    /// <summary>The red points' answer also brings the list up to date.</summary>
    protected void RefreshStones(EmblemPrototype row)
    {
        face.Show(row, active: Module.GetEmblemInfoByGroupId(row.GroupId) is not null, uiType);
        Module.CheckRedPoint();
    }

    /// <summary>
    /// A null side counts as no attributes: null for current shows everything in next as growth.
    /// </summary>
    protected void LoadProps(int power, Dictionary<int, int>? current, Dictionary<int, int>? next)
    {
        lblFight.Text = $"{power}";
        svRight.Show(GrowthLine.Merge(current ?? [], next ?? []));
    }

    /// <param name="caption">The text above the cost.</param>
    /// <param name="deed">The button that is shown.</param>
    /// <param name="condition">What else the step waits for.</param>
    protected void LoadCost(List<int> cost, int caption, Button deed, string condition = "")
    {
        step.Active = true;
        // A step without a cost hides the icon and its caption, but its button stays.
        costIcon.Node.Active = lblCostTips.Enabled = EmblemModule.IsCost(cost);
        if (EmblemModule.IsCost(cost)) CostItem.OfKind(cost).ShowIn(costIcon);
        (lblCostTips.Text, lblTips.Text) = (LangStringDefine.GetString(caption), condition);
        // The three buttons exclude one another: with btnUpdate as the deed, the other two are
        // hidden.
        foreach (var button in (Button[])[btnActivate, btnStrength, btnUpdate]) button.Node.Active = button == deed;
    }

    protected void showRightEmpty()
    {
        LoadProps(0, null, null);
        step.Active = false;
    }

    void loadList(int selectGroupId)
    {
        // Fills the list without red points first, because the choice below needs its entries; the
        // true points come with the answer that Refresh asks for.
        handleRedpoint(new());
        // FindIndex gives -1 for 0 or an unknown emblem, which Max turns into the first entry.
        svLeft.Choose(Math.Max(0, EmblemModule.GetEmblemList().FindIndex(group => group.Key == selectGroupId)));
    }

    /// <summary>
    /// The notification doesn't say which effect is meant; the tab that is shown decides.
    /// </summary>
    void handleStoneEffect(Notification stone) => Play(uiType == EnumEmblemUIType.EmblemUpdate ? StageEffect : StrengthEffect);

    void handleRender(Notification visible) => face.ShowsLine = visible.Content is true;

    void GodWeaponItem_Click(int group)
    {
        // A redraw here would run OnRefreshMiddle, which on the stone tab puts the first active
        // stone in place of the player's choice.
        if (group == curSelectGroup) return;
        curSelectGroup = group;
        Refresh();
    }

    void handleRedpoint(EmblemRedPointData points)
    {
        // GrowthOf takes the row for granted, so groups without a current row have to be dropped
        // here.
        var groups = EmblemModule.GetEmblemList().Select(group => group.Key).Where(group => Module.CurrentRow(group) is not null);
        svLeft.Show(groups, (GodWeaponItem cell, int group) => cell.Show(GrowthOf(group, points.Lights(group))), GodWeaponItem_Click);
        // A stone is lit only if the ladder that can rise is the one this tab works on, as
        // GetGroupId gives it for uiType.
        foreach (var cell in stoneList) cell.ShowRedPoint(points.Lights(cell.EmblemGroupId, cell.GetGroupId(uiType), cell.Index));
    }

    static Growth GrowthOf(int group, bool hasRedPoint)
    {
        var row = Module.CurrentRow(group)!;
        // Only an active emblem has a record, so a missing one marks the entry as locked.
        string? locked = Module.GetEmblemInfoByGroupId(group) is null ? "" : null;
        return new(row.Icon, row.Name, row.Level, row.NextId == 0, locked, hasRedPoint, row.Quality);
    }
}
