using Engine.UI;

/// <summary>The chosen piece above two panes, for its lines before and after a roll of the dice: the part "pieceCompare".</summary>
public sealed class PieceCompare : Component
{
    [Child("Piece")] readonly CommonIcon commonIcon = null!;
    [Child("name")] readonly Label lblName = null!;
    [Child("Sides")] readonly Node sides = null!;
    [Child("Footer")] readonly Node footer = null!;
    [Child("tanhao")] readonly Button btnInfo = null!;
    [Child("maxTips")] readonly Label lblTips = null!;

    /// <param name="instead">A text that stands in place of the panes; 0 for none. Without a piece it says why.</param>
    public void Show(EquipInfo? piece, int instead = 0)
    {
        if (piece is not null) commonIcon.Init(piece);
        commonIcon.Node.Active = footer.Active = btnInfo.Node.Active = piece is not null;
        lblName.Text = piece.Row().ColouredName();
        sides.Active = instead == 0;
        lblTips.Text = instead == 0 ? "" : LangStringDefine.GetString(instead);
    }

    public void Shine(int setting, bool withFlash) => Node.Need<PieceLight>().Shine(setting, withFlash);
}
