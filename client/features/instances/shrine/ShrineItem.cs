/*
 * Fills one row of the points view, where the bar shows the camp's share of the highest score and
 * the name and icon come from its PkModePrototype.
 */
using Engine.UI;

/// <summary>One camp's points, as a part of the leading camp's.</summary>
public sealed class ShrineItem : Component
{
    [Child("labScore")] readonly Label _labScore = null!;
    [Child("labProfession")] readonly Label _labProfession = null!;
    [Child("slider")] readonly ProgressBar _slider = null!;
    [Child("textureIcon")] readonly Picture _textureIcon = null!;

    public void SetItemData(IdentiyPoint point, int maxScore)
    {
        // The point's type doubles as the prototype's id; without such a prototype the row is left
        // as it was.
        if (PkModePrototype.Of(point.Type) is not { } camp) return;
        // Before anybody has scored the maximum is 0, and the bar stays empty instead of dividing
        // by it. The cast keeps the fraction: 30 of 120 gives 0.25.
        _slider.Value = maxScore == 0 ? 0 : (float)point.Point / maxScore;
        (_labProfession.Text, _labScore.Text) = (camp.Name, $"{point.Point}");
        Utilities.SetItemIcon(_textureIcon, camp, makePix: false);
    }
}
