using Engine.UI;

/// <summary>The piece that inherits or the one that gives, with all that it carries: the part "inheritSide".</summary>
public sealed class InheritSide : Component
{
    [Child("Piece")] readonly CommonIcon slot = null!;
    [Child("PieceName")] readonly Label title = null!;
    [Child("PieceNote")] readonly Label score = null!;
    [Child("Lines")] readonly Grid lines = null!;
    [Child("none")] readonly Node none = null!;

    /// <param name="withTips">A click on the slot tells about the piece.</param>
    public void Show(EquipInfo? piece, bool withTips)
    {
        if (piece is null) slot.InitEmpty();
        else if (withTips) slot.Init(piece);
        else slot.Init((int)EnumBID.Equip, piece.Sid, isShowTouchTips: false);
        title.Text = piece.Row().ColouredName();
        score.Text = piece is null ? $"{LangStringDefine.GetString(LangStringDefine.Equip_Score)}0" : EquipEx.ScoreText(piece);
        bool carries = piece is not null && EquipModule.IsCanInherit(piece);
        none.Active = !carries;
        int place = 0;
        lines.Show(carries ? Carried(piece!) : [], (ValueLine line, (string Name, string Value) entry) =>
            line.Show(place++, entry.Name, entry.Value));
    }

    static IEnumerable<(string, string)> Carried(EquipInfo piece)
    {
        yield return (LangStringDefine.GetString(LangStringDefine.Equip_Strength_Level), $"{piece.Slevel}/{piece.Row()?.StrengthenMax}");
        yield return (LangStringDefine.GetString(LangStringDefine.Equip_Refine_Level), $"{piece.Rlevel}");
        if (piece.saveWashInfoListList.Count > 0) yield return (LangStringDefine.GetString(LangStringDefine.Equip_Extra_Prop_Title), "");
        foreach (var line in piece.saveWashInfoListList.Where(line => line.AttrId != (int)EnumAttributeType.Fighting))
            yield return (CharacterHelp.GetAttributeName(line.AttrId), $"{line.AttrVal}");
    }
}
