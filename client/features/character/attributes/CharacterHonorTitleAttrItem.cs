/*
 * Fills a grid with one line per attribute, its name beside its amount now and after the step. The
 * overload for AttributeDataChange turns the numbers into texts and hands them to the other, which
 * writes each line by its position.
 */
using Engine.UI;

/// <summary>An attribute as it is and as it will be after the next step: the part "stepLine".</summary>
public sealed class CharacterHonorTitleAttrItem : Component
{
    [Child("name")] readonly Label title = null!;
    [Child("curAttr")] readonly Label now = null!;
    [Child("nextAttr")] readonly Label next = null!;
    [Child("arrow")] readonly Node arrow = null!;
    [Child("select")] readonly Node stripe = null!;

    /// <summary>A previous value below 0 is left out.</summary>
    public static void Show(Grid lines, IEnumerable<AttributeDataChange> steps) =>
        Show(lines, steps.Select(step => (step.Key, step.PreviousValue < 0 ? "" : CharacterHelp.AmountOf(step.Key, step.PreviousValue),
            CharacterHelp.AmountOf(step.Key, step.CurrentValue))));

    public static void Show(Grid lines, IEnumerable<(int Attribute, string Now, string Next)> steps) =>
        lines.Show(steps.Index(), (CharacterHonorTitleAttrItem line, (int Index, (int Attribute, string Now, string Next) Step) entry) =>
        {
            var (attribute, now, next) = entry.Step;
            (line.title.Text, line.now.Text, line.next.Text) = (CharacterHelp.GetAttributeName(attribute), now, next);
            (line.arrow.Active, line.stripe.Active) = (now != "" && next != "", entry.Index % 2 == 0);
        });
}
