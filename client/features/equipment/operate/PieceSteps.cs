using Engine.UI;

/// <summary>The chosen piece with its level and attributes now and after the next step: the part "pieceSteps".</summary>
public sealed class PieceSteps : Component
{
    [Child("Piece")] readonly CommonIcon commonIcon = null!;
    [Child("name")] readonly Label lblName = null!;
    [Child("Step")] readonly Node step = null!;
    [Child("curLv")] readonly Label curLv = null!;
    [Child("nextLv")] readonly Label nextLv = null!;
    [Child("ScrollViewNum/Grid")] readonly Grid gdProp = null!;
    [Child("ScrollViewNum")] readonly ScrollView svProp = null!;
    [Child("maxTips")] readonly Label maxTips = null!;

    /// <param name="fill">Gets a row, and an attribute with its base value.</param>
    public void ShowStep(EquipInfo piece, int level, Action<EquipStrengthNumItem, int, int> fill)
    {
        ShowHead(piece, "");
        curLv.Text = Lang.SomeLevel.With(level);
        nextLv.Text = Lang.SomeLevel.With(level + 1);
        int place = 0;
        gdProp.Show(EquipEx.GetEquipValue(piece), (EquipStrengthNumItem row, KeyValuePair<int, int> value) =>
        {
            fill(row, value.Key, value.Value);
            row.Striped = place++ % 2 == 0;
        });
        svProp.ResetPosition();
    }

    public void loadStrengthenProp(EquipInfo piece) =>
        ShowStep(piece, piece.Slevel, (row, key, value) => row.Init(key, value, piece.Slevel));

    /// <summary>Says why there is no next step.</summary>
    public void ShowEnd(EquipInfo? piece, int text) => ShowHead(piece, LangStringDefine.GetString(text));

    void ShowHead(EquipInfo? piece, string end)
    {
        commonIcon.Node.Active = piece is not null;
        if (piece is not null) commonIcon.Init(piece);
        lblName.Text = piece.Row().ColouredName();
        maxTips.Text = end;
        step.Active = end == "";
    }
}
