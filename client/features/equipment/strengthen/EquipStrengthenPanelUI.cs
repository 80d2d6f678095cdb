/*
 * Spends a strengthening charm on a worn piece of the player's choice. OnLoad reads from the
 * charm's row which pieces it serves, fills the list with them and wires the button; each
 * selection redraws the right side through refreshRight. The click sends the charm with the piece,
 * and the notification that follows hides the content, plays the effect and closes the window
 * after a pause.
 */
using Engine.UI;

/// <summary>Lets the player choose the piece that a charm raises by a level. Parameter: the charm's row.</summary>
public sealed class EquipStrengthenPanelUI : WindowUI
{
    const int charmKind = 512;
    const float closesAfter = 2.5f;

    [Child("parent")] readonly Node content = null!;
    [Child("Pieces")] readonly WornList pieces = null!;
    [Child("Steps")] readonly PieceSteps steps = null!;
    [Child("Attempt")] readonly Node attempt = null!;
    [Child("Cost1")] readonly CommonIcon charmSlot = null!;
    [Child("BtnStrengthen")] readonly Button btnStrengthen = null!;
    [Child("effect")] readonly Node effect = null!;

    ItemPrototype? costItem;

    /// <summary>
    /// One charm, without a backup item. It needs costItem, so OnLoad must have set that first.
    /// </summary>
    CostItemHelper.CostItem Cost => CostItemHelper.CostItem.Of(costItem!.PrototypeId, 0, 1);

    public override void OnLoad()
    {
        costItem = Param<ItemPrototype?>(0, null);
        // The parameter holds a level bound and a list of parts, split by "|"; further fields are
        // ignored. With another kind of item or fewer fields, nothing below is set up.
        if (costItem is not { typeDetail: charmKind } || costItem.stringParam.Split('|') is not [var bound, var served, ..]) return;
        int maxLv = XmlUtil.ParseString<int>(bound);
        int[] parts = XmlUtil.ParseString<int>(served, XmlUtil.Commas);
        pieces.ShowsRedPoints = false;
        // With the bound 12 and the parts 1 and 3, a piece of part 1 is listed at level 11 but no
        // longer at 12.
        pieces.Show(EnumEquipOperateUIType.Strengthen, 0, EquipStrengthUI.LevelOf, refreshRight,
            only: piece => piece.Slevel < maxLv && parts.Contains((int)piece.Row()!.Part));
        btnStrengthen.OnSingleClick(btnStrengthen_Click);
        this.Listen(NotificationNames.EQUIP_STRENGTHEN_UI, handleStrengthResult);
    }

    void refreshRight()
    {
        var piece = pieces.Selected;
        // Without a piece the comparison has a null side and is false, which hides the attempt.
        attempt.Active = piece?.Slevel < piece.Row()?.StrengthenMax;
        if (!attempt.Active)
        {
            steps.ShowEnd(piece, piece is null ? LangStringDefine.EquipNoneTakesCharm : LangStringDefine.EquipStrengthenedFully);
            return;
        }
        steps.loadStrengthenProp(piece!);
        Cost.ShowIn(charmSlot);
    }

    void btnStrengthen_Click()
    {
        if (pieces.Selected is not { } piece || !Cost.Check()) return;
        EquipModule.UseCharm(costItem!.PrototypeId, (int)piece.Row()!.Part, piece.Pid);
    }

    void handleStrengthResult()
    {
        content.Active = false;
        UIParticleController.PlaySetting(effect, SystemPrototype.EquipLianjinSuccess);
        if (pieces.Selected is { } piece) EquipStrengthUI.Announce(piece);
        After(closesAfter, Close);
    }
}
