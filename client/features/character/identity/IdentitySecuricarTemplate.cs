/*
 * Fills one cell with the cart's name, icon and a text made from its level; the cart's numbers
 * appear only in the panel's detail view.
 */
using Engine.UI;

/// <summary>A cart in the merchants' list.</summary>
public sealed class IdentitySecuricarTemplate : Component, ICell<NPCPrototype>
{
    [Child("icon")] readonly Picture icon = null!;
    [Child("name")] readonly Label title = null!;
    [Child("desc")] readonly Label desc = null!;

    public void Show(NPCPrototype cart)
    {
        (title.Text, desc.Text) = (cart.Name, Lang.DartCar.With(cart.Level));
        Utilities.SetItemIcon(icon, cart.headIcon, makePix: false);
    }
}
