/*
 * Turns drags and arrow clicks into one fractional position, which TurnTo clamps and draws, and
 * Value reads the number nearest to it, so Show must come first with a filled array.
 */
using Engine.UI;

/// <summary>A wheel of numbers, turned by dragging or by its arrows; the one in the middle is chosen.</summary>
public sealed class LevelWheel : Component, IPointerTarget
{
    const float unitsPerNotch = 48;

    [Child("Level{0}")] readonly Label[] labels = null!;
    [Child("Up")] readonly Node up = null!;
    [Child("Down")] readonly Node down = null!;

    int[] values = [];
    float turned;

    public int Value => values[Index];

    int Index => (int)MathF.Round(turned);

    public void Show(int[] all, int index)
    {
        values = all;
        up.OnClick(() => TurnTo(Index - 1));
        down.OnClick(() => TurnTo(Index + 1));
        TurnTo(index);
    }

    /// <summary>
    /// The fraction is kept: three drags of 16 units add up to one notch.
    /// </summary>
    public void OnDrag(Vector2 delta) => TurnTo(turned + delta.Y / unitsPerNotch);

    void TurnTo(float notch)
    {
        turned = Math.Clamp(notch, 0, Math.Max(0, values.Length - 1));
        foreach (var (place, label) in labels.Index())
        {
            // With five labels and Index 3, they stand for 1 to 5.
            int index = Index + place - labels.Length / 2;
            label.Text = index >= 0 && index < values.Length ? $"{values[index]}" : "";
        }
    }
}
