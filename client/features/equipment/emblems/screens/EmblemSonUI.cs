using Engine.UI;
using CostItem = CostItemHelper.CostItem;

/// <summary>What both tabs of the emblems share: the list, the chosen emblem, and what its next step brings and costs.</summary>
public abstract class EmblemSonUI : ShownPage
{
    /// <summary>Settings.</summary>
    public const int EmblemEffect = 775, StageEffect = 776, StrengthEffect = 777;

    [Child("left/sv")] readonly CellList emblems = null!;
    [Child("middle")] readonly EmblemFace face = null!;
    [Child("middle/info")] readonly Button btnInfo = null!;
    [Child("middle/goEffect")] readonly Node goEffect = null!;
    [Child("right/fight")] readonly Label lblFight = null!;
    [Child("right/Attributes")] readonly CellList attributes = null!;
    [Child("right/Step")] readonly Node step = null!;
    [Child("right/Step/costTips")] readonly Label lblCostTips = null!;
    [Child("right/Step/Cost")] readonly CommonIcon costIcon = null!;
    [Child("right/Step/tips")] readonly Label lblTips = null!;
    [Child("right/Step/BtnUpdate")] readonly Button btnUpdate = null!;
    [Child("right/Step/BtnUpdate/Label")] readonly Label lblUpdate = null!;

    protected static EmblemModule Module => EmblemModule.Instance;

    protected abstract EnumEmblemUIType uiType { get; }

    /// <summary>The emblem that is shown; 0 for none.</summary>
    protected int curSelectGroup { get; private set; }

    protected bool IsActive => Module.GetEmblemInfoByGroupId(curSelectGroup) is not null;

    /// <summary>The index of the stone that is marked; 0 for none.</summary>
    protected int currentSelectIndex { get; set; }

    /// <summary>Whether there is a next step and the bag has its cost; the player is told if not.</summary>
    protected static bool IsCanOperate(int nextId, List<int> cost)
    {
        if (nextId == 0) MessageTipsManager.ShowMessage(LangStringDefine.GrowthAtTop);
        return nextId != 0 && CostItem.OfKind(cost).Check();
    }

    protected abstract void OnBtnInfoClick();

    protected abstract void OnBtnUpdateClick();

    protected abstract void stoneData_Click(EmblemStone stone);

    protected abstract void OnRefreshRight(EmblemPrototype row);

    /// <summary>Another emblem was chosen, and is about to be shown.</summary>
    protected virtual void OnChosen() { }

    protected override void OnWake()
    {
        btnInfo.OnClick(OnBtnInfoClick);
        btnUpdate.OnClick(OnBtnUpdateClick);
        ListenWhileShown(NotificationNames.EMBLEM_REFRESH_RED_POINT, points => handleRedpoint(EmblemRedPointData.Of(points, uiType)));
        ListenWhileShown(NotificationNames.EMBLEM_STONE_EFFECT,
            _ => Play(uiType == EnumEmblemUIType.EmblemUpdate ? StageEffect : StrengthEffect));
        ListenWhileShown(NotificationNames.EMBLEM_STONE_LINE_VISIBLE, shown => face.ShowsLine = shown.Content is true);
    }

    protected override void OnShown()
    {
        int selectGroupId = Node.GetAbove<EmblemUI>()?.TakeGroup() ?? 0;
        handleRedpoint(new());
        emblems.Choose(Math.Max(0, EmblemModule.GetEmblemList().FindIndex(group => group.Key == selectGroupId)));
    }

    protected override void OnDisabled()
    {
        curSelectGroup = 0;
        UIParticleController.StopAt(goEffect);
    }

    protected void Play(int effect) => UIParticleController.PlaySetting(goEffect, effect);

    /// <summary>Shows the chosen emblem as it is now. The red points' answer brings the list up to date.</summary>
    protected void Refresh()
    {
        if (Module.CurrentRow(curSelectGroup) is not { } row) return;
        face.Show(row, IsActive, currentSelectIndex, stoneData_Click);
        OnRefreshRight(row);
        Module.CheckRedPoint();
    }

    protected void LoadProps(int power, Dictionary<int, int>? current, Dictionary<int, int>? next)
    {
        lblFight.Text = $"{power}";
        attributes.Show(GrowthLine.Merge(current ?? [], next ?? []));
    }

    /// <param name="caption">The text above the cost.</param>
    /// <param name="deed">The text of the button.</param>
    /// <param name="condition">What else the step waits for.</param>
    protected void LoadCost(List<int> cost, int caption, int deed, string condition = "")
    {
        step.Active = true;
        costIcon.Node.Active = lblCostTips.Enabled = EmblemModule.IsCost(cost);
        if (EmblemModule.IsCost(cost)) CostItem.OfKind(cost).ShowIn(costIcon);
        (lblCostTips.Text, lblUpdate.Text) = (LangStringDefine.GetString(caption), LangStringDefine.GetString(deed));
        lblTips.Text = condition;
    }

    protected void showRightEmpty()
    {
        LoadProps(0, null, null);
        step.Active = false;
    }

    void GodWeaponItem_Click(int group)
    {
        if (group == curSelectGroup) return;
        curSelectGroup = group;
        OnChosen();
        Refresh();
    }

    void handleRedpoint(EmblemRedPointData points)
    {
        var groups = EmblemModule.GetEmblemList().Select(group => group.Key).Where(group => Module.CurrentRow(group) is not null);
        emblems.Show(groups, (GodWeaponItem cell, int group) => cell.Show(GrowthOf(group, points.Lights(group))), GodWeaponItem_Click);
        face.ShowRedPoints(stone => points.Lights(curSelectGroup, stone.GetGroupId(uiType), stone.Index));
    }

    static Growth GrowthOf(int group, bool hasRedPoint)
    {
        var row = Module.CurrentRow(group)!;
        string? locked = Module.GetEmblemInfoByGroupId(group) is null ? "" : null;
        return new(row.Icon, row.Name, row.Level, row.NextId == 0, locked, hasRedPoint, row.Quality);
    }
}
