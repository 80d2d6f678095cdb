/*
 * Lists the carts found in the merchant's level rows and shows the chosen one's model, health,
 * speed and capacity through ShowCart.
 */
using Engine.UI;

/// <summary>The carts that merchants drive as they rise.</summary>
public sealed class IdentitySecuricarPanel : WindowUI
{
    [Child("carList")] readonly CellList carts = null!;
    [Child("carDetail/model")] readonly ModelView view = null!;
    [Child("carDetail/hp/value")] readonly Label health = null!;
    [Child("carDetail/speed/value")] readonly Label speed = null!;
    [Child("carDetail/capacity/value")] readonly Label capacity = null!;

    public override void OnLoad()
    {
        // Levels without a cart are skipped, and a cart shared by several levels is listed once,
        // at the lowest place where it occurs in the rows.
        var ids = IdentityLevelGrowPrototype.GetPrototypeListByIdentity(EnumIdentityType.BusinessMan).Select(row => row.npcId)
            .Where(id => id > 0);
        carts.Show(ids.Distinct().Select(NPCPrototype.Of).OfType<NPCPrototype>(), ShowCart);
        // Needs the list filled by Show above.
        carts.Choose(0);
    }

    void ShowCart(NPCPrototype cart)
    {
        const float decimetres = 10;
        // A cart without an attribute row gets an empty table, so health and capacity read 0.
        var numbers = MonsterAttributePrototype.Of(cart.MonsterAttrId)?.BaseProp ?? [];
        health.Text = $"{numbers.GetValueOrDefault((int)EnumAttributeType.MaxHP)}";
        capacity.Text = $"{numbers.GetValueOrDefault((int)EnumAttributeType.Capacity)}";
        // The constant is a float, so the division keeps fractions: a MoveSpeed of 45 gives 4.5.
        speed.Text = Lang.SpeedPerHour.With(cart.MoveSpeed / decimetres);
        view.Show(cart.ModelName, cart.UIScaleRate);
    }
}
