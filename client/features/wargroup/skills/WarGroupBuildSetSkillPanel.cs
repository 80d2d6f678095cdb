using Engine.UI;

/// <summary>Plans how the war group's points are spent on its skills, and sends the plan as a whole.</summary>
public sealed class WarGroupBuildSetSkillPanel : WindowUI
{
    [Child("skillGrid")] readonly CellList _skillGrid = null!;
    [Child("confirmBtn")] readonly Button _confirmBtn = null!;
    [Child("resetBtn")] readonly Button _resetBtn = null!;
    [Child("skillPoint")] readonly Label _lbSkillPoint = null!;

    /// <summary>By slot, the levels that are planned.</summary>
    readonly Dictionary<int, int> _simLevelUp = [];

    List<WarGroupSkillPrototype> _skillSetPrototypeList = [];

    /// <summary>The group's points when the plan was begun; none before the first.</summary>
    int? basis;

    /// <summary>What the plan leaves.</summary>
    public int skillPoint { get; private set; }

    public override void OnLoad()
    {
        _confirmBtn.OnSingleClick(() => WarGroupModule.SendAllocationSkillPointRequest(_simLevelUp));
        _resetBtn.OnClick(Reset);
        this.Follow(DropOutdatedPlan, NotificationNames.WARGROUP_UI_SETSKILL_REFRESH);
    }

    public void OnAddPoint(WarGroupSkillPrototype config)
    {
        if (WarGroupSkillPrototype.Of(config.nextSkill) is not { } next) return;
        _simLevelUp[config.pos] = _simLevelUp.GetValueOrDefault(config.pos) + 1;
        skillPoint -= config.skillCost;
        _skillSetPrototypeList[_skillSetPrototypeList.IndexOf(config)] = next;
        Refresh();
    }

    void Reset()
    {
        if (_simLevelUp.Count > 0) ResetRefresh();
        else MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_SETTINGSKILL_CANNOT_RESET);
    }

    void DropOutdatedPlan()
    {
        if (basis != WarGroupManager.Instance.skillPoint) ResetRefresh();
    }

    void ResetRefresh()
    {
        _simLevelUp.Clear();
        basis = skillPoint = WarGroupManager.Instance.skillPoint;
        _skillSetPrototypeList = [.. WarGroupManager.Instance.skillSetList.Values.OrderBy(row => row.pos)];
        Refresh();
    }

    void Refresh()
    {
        _lbSkillPoint.Text = $"{skillPoint}";
        _skillGrid.Show(
            _skillSetPrototypeList, (WarGroupBuildSetSkillTemplate cell, WarGroupSkillPrototype row) => cell.Refresh(row, this));
    }
}
