/*
 * Draws the player's own model and fighting power, again whenever his power or his equipment
 * changes.
 */
using Engine.UI;
using static NotificationNames;

/// <summary>The player in the outfit of his identity, with his own weapon, and his power.</summary>
public sealed class IdentityPanelEquipPart : Component
{
    [Child("PowerNode/power")] readonly Label power = null!;
    [Child("Character")] readonly ModelView view = null!;

    protected override void OnWake() => this.Follow(Refresh, PLAYER_ATTRIBUTE_FIGHT_CHANGE, USER_CHANGE_EQUIP);

    void Refresh()
    {
        // Without a player entity the old picture stays.
        if (EntityManager.User is not { } user) return;
        power.Text = $"{user.GetIntAttribute((int)EnumAttributeType.Fighting)}";
        var worn = user.CurrentEquipInfo ?? new();
        // The identity's outfit goes before the ordinary clothes, which serve only when its id is
        // 0; the weapon comes from the worn gear either way.
        int clothes = user.svrIdentityEquipId > 0 ? (int)user.svrIdentityEquipId : worn.Clothes;
        view.ShowPlayer(user.professionData, new() { Clothes = clothes, WeaponId = worn.WeaponId });
    }
}
