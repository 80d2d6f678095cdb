using Engine.UI;

/// <summary>A name and a value in a striped list: the part "valueLine".</summary>
public sealed class ValueLine : Component
{
    [Child("bg")] readonly Sprite stripe = null!;
    [Child("name")] readonly Label title = null!;
    [Child("normal")] readonly Label number = null!;

    /// <param name="place">From 0; every second line has no stripe.</param>
    /// <param name="colour">Six hex digits for both texts.</param>
    public void Show(int place, string name, string value, string? colour = null)
    {
        stripe.Enabled = place % 2 == 0;
        (title.Text, number.Text) = colour is null ? (name, value) : ($"[{colour}]{name}[-]", $"[{colour}]{value}[-]");
    }
}
