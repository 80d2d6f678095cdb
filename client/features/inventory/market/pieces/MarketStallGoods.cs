/*
 * Shows one kind of goods up close, either from its prototype row alone or from a concrete piece
 * as well. Show takes the row that ShowGoods hands back, fills the name, kind and text labels, and
 * leaves the attribute lines to RefreshEquipInfo. The row decides what the labels under the name
 * say, while the piece decides on attributes, skill and maker. Compares has to be set before Show,
 * as it is read while the lines are filled.
 */
using Engine.UI;

/// <summary>
/// Goods from close by, for buyer and seller: an item with its description, or a piece with its attributes, skill and maker.
/// </summary>
[Control("MarketStall_Goods")]
public sealed class MarketStallGoods : Component
{
    const int plainlyMade = 1;

    [Child("item")] readonly UIItemNormalScr _item = null!;
    [Child("labName")] readonly Label _labName = null!;
    [Child("labKind")] readonly Label kind = null!;
    [Child("view")] readonly ScrollView _view = null!;
    [Child("view/table")] readonly Table _table = null!;
    [Child("table/attributes")] readonly Grid _objEquipBaseInfo = null!;
    [Child("table/labDes")] readonly Label _labDes = null!;

    /// <summary>Arrows say where a piece is better or worse than the one that the player wears.</summary>
    [Setting] public bool Compares { get; set; }

    /// <param name="piece">None for an item.</param>
    public void Show(int bid, int sid, int count, EquipInfo? piece)
    {
        // The level line below is appended, so ShowGoods has to write the name first.
        var row = MarketStallMyStallItem.ShowGoods(_item, _labName, bid, sid, count);
        var pieceRow = row as EquipPrototype;
        if (pieceRow is not null) _labName.Text += $"\n{LevelAndWearer(pieceRow)}";
        kind.Text = pieceRow is null ? (row as ItemPrototype)?.typeName ?? "" : PartAndPower(pieceRow, piece);
        // This goes by the piece, not the row: equipment without a concrete piece shows its
        // general description.
        _labDes.Text = piece is null ? row?.Desc ?? "" : string.Join('\n', SkillAndMaker(piece));
        RefreshEquipInfo(piece);
        // Laid out last, when the texts and attribute lines that take up the space are in place.
        _table.Reposition();
        _view.ResetPosition();
    }

    void RefreshEquipInfo(EquipInfo? info)
    {
        var lines = ShowEquipAttribute.CreateAttributes(info);
        int index = 0;
        _objEquipBaseInfo.Node.Active = lines.Count > 0;
        _objEquipBaseInfo.Show(lines, (MarketStallAttributeItem cell, ShowEquipAttribute line) =>
        {
            // Counts the cells as they are filled, so those at 0, 2 and 4 get the background and
            // those between don't.
            bool showBg = index++ % 2 == 0;
            if (Compares) cell.SetContentUpDown(info!, line, showBg);
            else cell.SetContent(line.StrKey, line.GetStrValue(), showBg);
        });
    }

    static string LevelAndWearer(EquipPrototype row)
    {
        // Without a user the comparison gives false, so the level counts as not reached.
        string level = UIUtility.GetConditionStr(Lang.MarketStall_Level.With(row.Level), EntityManager.User?.level >= row.Level);
        return row.Wearer == "" ? level : $"{level} · {row.Wearer}";
    }

    static string PartAndPower(EquipPrototype row, EquipInfo? piece)
    {
        int power = EquipEx.GetEquipFight(piece);
        // A score below 0 means there is none to show; 0 itself is still written.
        return power < 0 ? row.PartDesc : $"{row.PartDesc} · {Lang.Equip_Score}{power}";
    }

    static IEnumerable<string> SkillAndMaker(EquipInfo piece)
    {
        if (SkillLogicPrototype.Of(piece.SkillID) is { } skill)
            yield return Lang.EquipSkillLine.With(skill.Name, skill.Desc);
        int made = piece.MakeType == plainlyMade ? LangStringDefine.EquipMadeBy : LangStringDefine.EquipMasterworkOf;
        if (piece.MakerName != "") yield return LangStringDefine.GetString(made, Markup.Literal(piece.MakerName));
    }
}
