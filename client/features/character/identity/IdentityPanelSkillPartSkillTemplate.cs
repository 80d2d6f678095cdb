/*
 * Fills one cell of the skill list from a level's row, and asks IdentityManager whether the skill
 * is learnt to choose between the grey and the unlocked look.
 */
using Engine.UI;

/// <summary>The skill of an identity's level: grey, with what opens it, until it is learnt.</summary>
public sealed class IdentityPanelSkillPartSkillTemplate : Component, ICell<IdentityLevelGrowPrototype>
{
    [Child("skill")] readonly Picture icon = null!;
    [Child("name")] readonly Label title = null!;
    [Child("desc")] readonly Label desc = null!;
    [Child("condtion")] readonly Label condition = null!;
    [Child("unlock")] readonly Node unlocked = null!;

    public void Show(IdentityLevelGrowPrototype row)
    {
        // A row without a skill leaves the cell untouched; the skill page filters such rows out
        // beforehand.
        if (row.Skill is not { } skill) return;
        bool learnt = IdentityManager.Instance.isLearnSkill(row.skillId);
        Utilities.SetItemIcon(icon, row.Icon, makePix: false);
        // The default look is set explicitly, so a cell that was grey regains its colour once the
        // skill is learnt.
        icon.Look = learnt ? default : CanvasLook.Grey;
        (title.Text, desc.Text, condition.Text) = (skill.Name, skill.Desc, row.levelDesc);
        (condition.Node.Active, unlocked.Active) = (!learnt, learnt);
    }
}
