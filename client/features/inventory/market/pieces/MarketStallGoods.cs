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
    [Child("table/attributes")] readonly Grid attributes = null!;
    [Child("table/labDes")] readonly Label _labDes = null!;

    /// <summary>Arrows say where a piece is better or worse than the one that the player wears.</summary>
    [Setting] public bool Compares { get; set; }

    /// <param name="piece">None for an item.</param>
    public void Show(int bid, int sid, int count, EquipInfo? piece)
    {
        var row = MarketStallMyStallItem.ShowGoods(_item, _labName, bid, sid, count);
        var pieceRow = row as EquipPrototype;
        kind.Text = pieceRow is null ? (row as ItemPrototype)?.typeName ?? "" : LevelAndPower(pieceRow, piece);
        _labDes.Text = piece is null ? row?.Desc ?? "" : string.Join('\n', SkillAndMaker(piece));

        var lines = ShowEquipAttribute.CreateAttributes(piece);
        var worn = pieceRow is null ? null : EquipModule.Instance.GetPartEquip(pieceRow.Part);
        attributes.Node.Active = lines.Count > 0;
        attributes.Show(lines, (MarketStallAttributeItem cell, ShowEquipAttribute line) =>
            cell.SetContent(line, Compares ? line.CompareWith(worn) : 0, showBg: lines.IndexOf(line) % 2 == 0));
        _table.Reposition();
        _view.ResetPosition();
    }

    static string LevelAndPower(EquipPrototype row, EquipInfo? piece)
    {
        string level = LangStringDefine.GetString(LangStringDefine.MarketStall_Level, row.Level);
        int power = EquipEx.GetEquipFight(piece);
        return power < 0 ? level : $"{level} · {LangStringDefine.GetString(LangStringDefine.Equip_Score)}{power}";
    }

    static IEnumerable<string> SkillAndMaker(EquipInfo piece)
    {
        if (piece.SkillID > 0 && PrototypeManager.Instance.GetPrototype<SkillLogicPrototype>(piece.SkillID) is { } skill)
            yield return LangStringDefine.GetString(LangStringDefine.EquipSkillLine, skill.Name, skill.Desc);
        int made = piece.MakeType == plainlyMade ? LangStringDefine.EquipMadeBy : LangStringDefine.EquipMasterworkOf;
        if (piece.MakerName != "") yield return LangStringDefine.GetString(made, Markup.Literal(piece.MakerName));
    }
}
