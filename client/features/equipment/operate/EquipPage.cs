/// <summary>
/// A page of the smith's window that works on one worn piece. Its file has a "wornList". Each time it is shown, the list is
/// made anew and the piece that the window was opened for is chosen.
/// </summary>
public abstract class EquipPage : ShownPage
{
    [Child("Pieces")] readonly WornList pieces = null!;

    protected abstract EnumEquipOperateUIType Operation { get; }

    /// <summary>As the server last told of it; none when the player wears nothing for this page.</summary>
    protected EquipInfo? Selected => pieces.Selected;

    /// <summary>What stands below a piece's name in the list.</summary>
    protected virtual string NoteOf(EquipInfo piece) => EquipEx.ScoreText(piece);

    protected abstract void refreshUI(EquipInfo piece);

    /// <summary>Shows that there is no piece, and why.</summary>
    protected abstract void refreshNull();

    /// <summary>Why there is no piece: he wears nothing for this page, or has taken the chosen one off.</summary>
    protected int WhyNone => pieces.IsEmpty ? LangStringDefine.EquipNoneWorn : LangStringDefine.Equip_Not_Select;

    /// <summary>Fills the page for <see cref="Selected"/>.</summary>
    protected void Refresh()
    {
        if (Selected is { } piece) refreshUI(piece);
        else refreshNull();
    }

    /// <summary>Makes the list anew, for when a piece may have left it.</summary>
    protected void ReloadList() => pieces.Reload();

    protected void OnClickWithPiece(Component button, Action<EquipInfo> clicked) => button.OnSingleClick(() =>
    {
        if (Selected is { } piece) clicked(piece);
    });

    /// <summary>Goes on at once, or where there is doubt, when the player has said yes to the question.</summary>
    public static void AskIf(bool doubt, int question, Action goOn) => AskIf(doubt, LangStringDefine.GetString(question), goOn);

    public static void AskIf(bool doubt, string question, Action goOn)
    {
        if (!doubt) goOn();
        else UIControlCenter.UIPanelManager.OpenMessageBox(EnumMessageBoxType.doubleButton, question, Clicks.Handler(goOn), null, null);
    }

    protected sealed override void OnShown() =>
        pieces.Show(Operation, Node.GetAbove<EquipOperateUI>()?.TakeDefaultPid() ?? 0, NoteOf, Refresh);
}
