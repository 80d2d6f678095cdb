/*
 * Decides when the slider is let go: at .95 or more OnPress calls the stored handler, below that
 * the slider springs back to 0. The close button destroys the box without calling the handler.
 */
using Engine.UI;

/// <summary>Asks before something is lost for good: the player has to pull a slider to its end.</summary>
public sealed class MessageBoxDelete : Component
{
    const float confirmed = .95f;

    [Child("Parent/msg")] readonly Label _lbMsg = null!;
    [Child("Parent/progress")] readonly Slider _progress = null!;
    [Child("Parent/closeBtn")] readonly Button _closeBtn = null!;

    /// <summary>
    /// While it is null, a full pull changes nothing.
    /// </summary>
    OnTouchButtonHandler? _confirmHandler;

    public void SetMessageStr(string text) => _lbMsg.Text = text;

    /// <summary>The handler closes the box.</summary>
    public void SetConfirmHandle(OnTouchButtonHandler handler) => _confirmHandler = handler;

    protected override void OnWake()
    {
        _progress.Value = 0;
        UIExtraManager.SetButtonEventHandler(_progress, EnumButtonEvent.OnPress, OnPress);
        _closeBtn.OnClick(() => Node.Destroy());
    }

    protected override void OnStart()
    {
        Screens.SetPanelDepth(Node, 2000);
        UIExtraManager.SetUIToMessageBlock(Node);
        Node.GetBelow<SubPanelScalEffect>()?.StartPlay();
    }

    void OnPress(ButtonScript button, object? pressed, object? param1, object? param2)
    {
        // The state comes as an object, so the pattern lets only a false, the release, pass; a
        // press or null ends here.
        if (pressed is not false) return;
        if (_progress.Value >= confirmed) _confirmHandler?.Invoke(button, pressed, param1, param2);
        else _progress.Value = 0;
    }
}
