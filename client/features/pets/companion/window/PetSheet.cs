/*
 * Draws a pet's attributes, talents and skills, for the player's own page and for that of another
 * character. Show stores the pet, the click callback and the chosen tab; Refresh redraws from
 * these fields, and a tab click merely changes the tab and refreshes. Whether the pet is the
 * manager's own decides where the talents are read from and whether CheckCD runs.
 */
using Engine.UI;

/// <summary>A pet's numbers and skills behind three tabs: the player's own, or those of somebody he looks at.</summary>
public sealed class PetSheet : Component
{
    const int stripeEvery = 4;

    [Child("tgGrid/tgFight")] readonly Toggle tgFight = null!;
    [Child("tgGrid/tgZizhi")] readonly Toggle tgZizhi = null!;
    [Child("tgGrid/tgDetail")] readonly Toggle tgDetail = null!;
    [Child("petScore")] readonly Label lblScore = null!;
    [Child("goFight")] readonly Node goFight = null!;
    [Child("goFight/gdattr1")] readonly Grid gdFight1 = null!;
    [Child("goFight/gdattr2")] readonly Grid gdFight2 = null!;
    [Child("goZizhi")] readonly Node goZizhi = null!;
    [Child("goZizhi/gdzizhi")] readonly Grid talentList = null!;
    [Child("goZizhi/chengzhang")] readonly Label lblzizhi = null!;
    [Child("goDetail")] readonly AttributeGroups goDetail = null!;
    [Child("skills")] readonly Node skills = null!;
    [Child("skills/gdskill")] readonly Grid gdSkill = null!;

    PetData pet = new();
    Action<int>? gridClicked;
    Toggle? defaultShowToggle;

    bool IsOwn => pet == PetManager.Instance.Pet;

    /// <summary>Begins at its first tab.</summary>
    public void Show(PetData shown, Action<int> clicked)
    {
        (pet, gridClicked, defaultShowToggle) = (shown, clicked, tgFight);
        // Moves the toggle itself. The field already names this tab, so a click raised by this
        // would end at once in toggle_Click.
        tgFight.Value = true;
        Refresh();
    }

    public void Refresh()
    {
        // The skills stand beside the first two tabs and give way to the groups of the third.
        bool detailed = defaultShowToggle == tgDetail;
        (goFight.Active, goZizhi.Active) = (defaultShowToggle == tgFight, defaultShowToggle == tgZizhi);
        (goDetail.Node.Active, skills.Active) = (detailed, !detailed);
        (lblScore.Text, lblzizhi.Text) = ($"{pet.FightScore}", $"{pet.GrowNum}");
        var attributes = pet.Attributes();
        CharacterAttributeItem.Show(gdFight1, CharacterHelp.GetViewList(EnumViewType.PetAttribute), attributes, stripeEvery);
        CharacterAttributeItem.Show(gdFight2, CharacterHelp.GetViewList(EnumViewType.PetPanel), attributes, stripeEvery);
        talentList.Show<PetTalentItem, int>(PetData.Talents, ShowTalent);
        // Grids count from 1: were LastGrid 5, this would yield 1 to 5.
        gdSkill.Show<PetSkillItem, int>(Enumerable.Range(1, PetSkill.LastGrid), ShowGrid, gridClicked);
        // Filled only while visible; choosing the tab calls Refresh, which fills it then.
        if (detailed) goDetail.Show(attributes, EnumViewType.PetBase, EnumViewType.PetSpecial, EnumViewType.PetResist);
    }

    protected override void OnWake()
    {
        foreach (var tab in (Toggle[])[tgFight, tgZizhi, tgDetail]) tab.OnClick(() => toggle_Click(tab));
    }

    void toggle_Click(Toggle tab)
    {
        if (tab == defaultShowToggle) return;
        defaultShowToggle = tab;
        Refresh();
    }

    void ShowTalent(PetTalentItem row, int talent)
    {
        // Must come first: both branches look up the attribute's name by it, and RefreshCurrent
        // its value as well.
        row.Key = talent;
        if (IsOwn) row.RefreshCurrent();
        else row.RefreshOther(pet.Talent(talent), pet.CapOf(talent));
    }

    void ShowGrid(PetSkillItem cell, int grid)
    {
        cell.Show(pet, grid);
        cell.SetMark(PetSkillItem.Mark.DisplayOnly);
        if (IsOwn && PetSkill.IsActiveGrid(grid)) cell.CheckCD();
    }
}
