using Engine.UI;

/// <summary>The chosen piece above two panes, for its lines before and after a roll of the dice: the part "pieceCompare".</summary>
public sealed class PieceCompare : Component
{
    const int flashEffect = 754;        // a setting

    [Child("Piece")] readonly CommonIcon commonIcon = null!;
    [Child("PieceName")] readonly Label pieceName = null!;
    [Child("Sides")] readonly Node sides = null!;
    [Child("Footer")] readonly Node footer = null!;
    [Child("tanhao")] readonly Button info = null!;
    [Child("maxTips")] readonly Label tips = null!;
    [Child("effect")] readonly Node effect = null!;
    [Child("goEffect2")] readonly Node flash = null!;

    /// <param name="instead">A text that stands in place of the panes; 0 for none.</param>
    public void Show(EquipInfo? piece, int instead = 0)
    {
        if (piece is null) instead = LangStringDefine.EquipNoneWorn;
        else commonIcon.Init(piece);
        commonIcon.Node.Active = footer.Active = info.Node.Active = piece is not null;
        pieceName.Text = piece.Row().ColouredName();
        sides.Active = instead == 0;
        tips.Text = instead == 0 ? "" : LangStringDefine.GetString(instead);
    }

    public void Shine(int setting, bool withFlash)
    {
        UIParticleController.PlaySetting(effect, setting);
        if (withFlash) UIParticleController.PlaySetting(flash, flashEffect);
    }

    protected override void OnDisabled()
    {
        UIParticleController.StopAt(effect);
        UIParticleController.StopAt(flash);
    }
}
