/*
 * Fills one description panel from a Lesson; each Refresh rewrites the icon and the four labels,
 * so the same panel serves one lesson after another.
 */
using Engine.UI;

/// <summary>What a skill or a mental method does, with its real numbers.</summary>
public sealed class SkillDescPart : Component
{
    [Child("iconBg/Icon")] readonly Picture texIcon = null!;
    [Child("name")] readonly Label lblName = null!;
    [Child("costMp")] readonly Label lblCostMp = null!;
    [Child("level")] readonly Label lblLevel = null!;
    [Child("scroll")] readonly ScrollView scroll = null!;
    [Child("scroll/desc")] readonly Label lblDesc = null!;

    public void Refresh(Lesson lesson)
    {
        Utilities.SetItemIcon(texIcon, lesson.Row, makePix: false);
        lblLevel.Text = Lang.SKILL_LEVEL.With(lesson.Level);
        lblCostMp.Text = lesson.CostMp > 0 ? Lang.SKILL_CONSUME.With(lesson.CostMp) : "";
        lblDesc.Text = lesson.Description.Replace("\\n", "\n");
        // Must compare before the name is overwritten below: the same skill at a new level keeps
        // the reader's place, another name scrolls back.
        if (lblName.Text != lesson.Row.Name) scroll.ResetPosition();
        lblName.Text = lesson.Row.Name;
    }
}
