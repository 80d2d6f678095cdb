/*
 * Draws one side of the inherit page: icon, name, score and the upgrades that can be passed on.
 * EquipModule.IsCanInherit decides between the lines from loadProp and the "none" node, so a null
 * piece gives an empty slot, a score of 0 and no lines.
 */
using Engine.UI;

/// <summary>The piece that inherits or the one that gives, with all that it carries: the part "inheritSide".</summary>
public sealed class InheritSide : Component
{
    [Child("Piece")] readonly CommonIcon slot = null!;
    [Child("PieceName")] readonly Label lblName = null!;
    [Child("PieceNote")] readonly Label lblScore = null!;
    [Child("Lines")] readonly Grid lines = null!;
    [Child("none")] readonly Node lblNone = null!;

    /// <param name="withTips">A click on the slot tells about the piece.</param>
    public void Show(EquipInfo? piece, bool withTips)
    {
        if (piece is null) slot.InitEmpty();
        else if (withTips) slot.Init(piece);
        else slot.Init((int)EnumBID.Equip, piece.Sid, isShowTouchTips: false);
        lblName.Text = piece.Row().ColouredName();
        lblScore.Text = piece is null ? $"{Lang.Equip_Score}0" : EquipEx.ScoreText(piece);
        bool isHasProp = piece is not null && EquipModule.IsCanInherit(piece);
        lblNone.Active = !isHasProp;
        // Counts rows across the callback's calls, so striping starts afresh with each Show.
        int place = 0;
        lines.Show(isHasProp ? loadProp(piece!) : [], (ValueLine line, (string Name, string Value) entry) =>
            line.Show(place++, entry.Name, entry.Value));
    }

    static IEnumerable<(string, string)> loadProp(EquipInfo piece)
    {
        // Level and limit together: level 12 with a StrengthenMax of 40 reads "12/40".
        yield return (Lang.Equip_Strength_Level, $"{piece.Slevel}/{piece.Row()?.StrengthenMax}");
        yield return (Lang.Equip_Refine_Level, $"{piece.Rlevel}");
        // A heading with no value; it takes a place in the striping like any other row.
        if (piece.saveWashInfoListList.Count > 0) yield return (Lang.Equip_Extra_Prop_Title, "");
        foreach (var line in piece.saveWashInfoListList.Where(line => line.AttrId != (int)EnumAttributeType.Fighting))
            yield return (CharacterHelp.GetAttributeName(line.AttrId), $"{line.AttrVal}");
    }
}
