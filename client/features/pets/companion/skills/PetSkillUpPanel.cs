/*
 * Compares the skill in a grid with its next level and sends the request to raise it. Show looks
 * up both rows and ends in one of three states: no row leaves the panel empty, a row without a
 * next one shows "full", and two rows show the cost and the button. Raise checks again at the
 * click.
 */
using Engine.UI;

/// <summary>A skill of the pet beside its next level, and what that takes.</summary>
public sealed class PetSkillUpPanel : Component
{
    [Child("name")] readonly Label lblSkillName = null!;
    [Child("about")] readonly Label about = null!;
    [Child("gd")] readonly Grid gdUp = null!;
    [Child("onward")] readonly Node arrow = null!;
    [Child("full")] readonly Node goSkillFull = null!;
    [Child("nofull")] readonly Node goSkillNoFull = null!;
    [Child("nofull/gdcost")] readonly CommonIcon gdUpCost = null!;
    [Child("nofull/tips")] readonly Label lblUpTips = null!;
    [Child("nofull/btn")] readonly Button btnUp = null!;

    static PetManager Manager => PetManager.Instance;

    /// <summary>A skill that has no levels leaves it empty.</summary>
    public void Show(int grid)
    {
        var row = PetSkillPrototype.Of(Manager.GetSkillId(grid));
        var next = PetSkillPrototype.Of(row?.NextLevel ?? 0);
        (lblSkillName.Text, about.Text) = (row?.Skill.ColouredName ?? "", row?.Skill.Row?.Desc ?? "");
        // OfType drops the nulls, so the grid gets no cell, one or two.
        gdUp.Show<PetSkillItem, PetSkillPrototype>(new[] { row, next }.OfType<PetSkillPrototype>(), ShowLevel);
        goSkillFull.Active = row is not null && next is null;
        goSkillNoFull.Active = arrow.Active = next is not null;
        if (row is null || next is null) return;
        // Being too young only sets the tip; the button stays, and Raise explains the refusal.
        bool isTooYoung = Manager.Level < row.NeedPetLevel;
        lblUpTips.Text = isTooYoung ? Lang.PetNeedsLevel.With(row.NeedPetLevel) : "";
        row.Cost?.ShowIn(gdUpCost);
        btnUp.OnClick(() => Raise(grid, row));
    }

    static void ShowLevel(PetSkillItem cell, PetSkillPrototype level)
    {
        cell.Init(level.Skill);
        cell.OnClick(level.Skill.ShowTips);
        // The level and power labels are siblings of the cell, so they are found through its
        // parent.
        var column = cell.Node.Parent!;
        column.Find("level")!.Get<Label>()!.Text = Lang.SomeLevel.With(level.Level);
        column.Find("power")!.Get<Label>()!.Text = $"{level.Power}";
    }

    static void Raise(int grid, PetSkillPrototype row)
    {
        // The pet's level is tested before the cost. A row without a Cost passes, since null is
        // not false.
        if (Manager.Level < row.NeedPetLevel) MessageTipsManager.ShowMessage(LangStringDefine.PetLevelTooLow, row.NeedPetLevel);
        else if (row.Cost?.Check() != false) PetModule.SendRaiseSkill(grid);
    }
}
