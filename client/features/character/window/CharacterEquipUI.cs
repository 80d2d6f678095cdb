/*
 * Wires the clicks of the ring and the two buttons once in OnWake, then redraws everything through
 * Refresh, both when the component is enabled and on four notifications. Nothing is kept here:
 * worn pieces, power and resonance are read afresh on each redraw.
 */
using Engine.UI;
using static NotificationNames;

/// <summary>What the player wears, around his figure, and the ways to his sets and his gems' resonance.</summary>
[Control("Character_Equip")]
public sealed class CharacterEquipUI : Component
{
    [Child("EquipNode")] readonly EquipRing ring = null!;
    [Child("StrengthSuit")] readonly Button suits = null!;
    [Child("GemSyntony")] readonly Button resonance = null!;
    [Child("GemSyntony/lbl_title")] readonly Label resonanceTitle = null!;

    protected override void OnWake()
    {
        ring.Clicked += ShowTips;
        suits.OnClick(() => Open(EnumUIType.EquipStrengthenSuitUI));
        resonance.OnClick(() => Open(EnumUIType.Panel_GemSyntonyUI));
        this.Listen(Refresh, EQUIP_REFRESH, EQUIP_OPERATEUI_CLOSE, GEM_OPERATEUI_CLOSE, PLAYER_ATTRIBUTE_FIGHT_CHANGE);
    }

    protected override void OnEnabled() => Refresh();

    static void Open(EnumUIType overview)
    {
        TipsManager.Instance.HideTips();
        Screens.OpenMutexUI(overview);
    }

    void Refresh()
    {
        // A notification can arrive while the node is hidden. It is dropped, because OnEnabled
        // redraws when the node is shown again.
        if (!Node.ActiveInTree) return;
        ring.Show(EquipModule.Instance.GetPartEquip);
        ring.ShowPower(EntityManager.User?.EntityAttribute);
        resonanceTitle.Text = Lang.Gem_Syntony.With(GemModule.Instance.WorkingSyntonyId);
    }

    void ShowTips(EnumEquipPartType part)
    {
        const int ownLevel = -1;
        // Hidden before the lookup, so a click on an empty slot still closes the tips of the last
        // piece.
        TipsManager.Instance.HideTips();
        if (EquipModule.Instance.GetPartEquip(part) is not { } piece) return;
        TipsManager.Instance.ShowEquipAndGemsTips(piece, EnumItemViewType.Self, (int)part, null, ownLevel);
        ring.Select(part);
    }
}
