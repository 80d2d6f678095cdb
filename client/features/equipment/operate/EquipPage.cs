/// <summary>
/// A page of the smith's window that works on one worn piece. Its file has a "wornList". Each time it is shown, the list is
/// made anew and the piece that the window was opened for is chosen.
/// </summary>
public abstract class EquipPage : Component
{
    [Child("Pieces")] readonly WornList pieces = null!;

    bool started;

    protected abstract EnumEquipOperateUIType Operation { get; }

    /// <summary>As the server last told of it; none when the player wears nothing for this page.</summary>
    protected EquipInfo? Selected => pieces.Selected;

    protected virtual bool TakesDefaultPid => true;

    /// <summary>What stands below a piece's name in the list.</summary>
    protected virtual string NoteOf(EquipInfo piece) => EquipEx.ScoreText(piece);

    /// <summary>Fills the page for <see cref="Selected"/>.</summary>
    protected abstract void RefreshUI();

    /// <summary>Makes the list anew, for when a piece may have left it.</summary>
    protected void LoadEquipList(long pid) => pieces.Show(Operation, pid, NoteOf, RefreshUI);

    /// <summary>Hears a notification only while the page is shown.</summary>
    protected void ListenWhileShown(string name, ControllerHandler handler) => this.Listen(name, notification =>
    {
        if (Running) handler(notification);
    });

    protected sealed override void OnStart()
    {
        started = true;
        OnEnabled();
    }

    /// <summary>The first time, the list isn't awake yet.</summary>
    protected sealed override void OnEnabled()
    {
        if (started) LoadEquipList(TakesDefaultPid ? Node.GetAbove<EquipOperateUI>()?.TakeDefaultPid() ?? 0 : 0);
    }
}
