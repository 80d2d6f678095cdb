/*
 * Shows one skill of the plan that WarGroupBuildSetSkillPanel holds, and passes a press of its
 * button back to that panel. The cell changes no points itself: the panel's OnAddPoint books the
 * cost, puts the next level's row in place and redraws the grid.
 */
using Engine.UI;

/// <summary>A skill as the plan leaves it, with the button that raises it once more.</summary>
public sealed class WarGroupBuildSetSkillTemplate : Component
{
    [Child("skillIcon")] readonly UIItemNormalScr _skillIcon = null!;
    [Child("name")] readonly Label _name = null!;
    [Child("level")] readonly Label level = null!;
    [Child("costPoint")] readonly Label _costPoint = null!;
    [Child("maxLevel")] readonly Node _maxLevel = null!;
    [Child("raisable")] readonly Node raisable = null!;
    [Child("addBtn")] readonly Button _addBtn = null!;

    public void Refresh(WarGroupSkillPrototype config, WarGroupBuildSetSkillPanel parent)
    {
        _skillIcon.SetScrMemberInfo(EItemInfoType.Icon, true, config.Icon);
        (_name.Text, level.Text) = (config.Name, Lang.SomeLevel.With(config.skillLevel));
        _costPoint.Text = Lang.SkillPointCost.With(config.skillCost);
        _maxLevel.Active = config.nextSkill < 1;
        // Needs both a next level and enough points left in the plan: with 3 points, a cost of 3
        // still shows the button and a cost of 4 hides it.
        raisable.Active = _costPoint.Node.Active = _addBtn.Node.Active = config.nextSkill > 0 && parent.skillPoint >= config.skillCost;
        _addBtn.OnClick(() => OnAddButtonClick(config, parent));
    }

    void OnAddButtonClick(WarGroupSkillPrototype config, WarGroupBuildSetSkillPanel parent)
    {
        // Tests the plan's points as they stand at the click, not as they stood when the cell was
        // drawn, so the plan can't go below zero here.
        if (parent.skillPoint < config.skillCost) return;
        parent.OnAddPoint(config);
        UIParticleController.PlaySetting(_skillIcon.Node, SystemPrototype.SkillLearnEffect);
    }
}
