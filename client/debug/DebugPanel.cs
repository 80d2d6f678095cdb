using Engine.UI;

/// <summary>An empty bench for developers: six lines to write to and a button to hang an experiment on.</summary>
public sealed class DebugPanel : WindowUI
{
    [Child("DebugBtn")] public readonly Button _debugBtn = null!;
    [Child("debug1")] public readonly Label _debug1 = null!;
    [Child("debug2")] public readonly Label _debug2 = null!;
    [Child("debug3")] public readonly Label _debug3 = null!;
    [Child("debug4")] public readonly Label _debug4 = null!;
    [Child("debug5")] public readonly Label _debug5 = null!;
    [Child("debug6")] public readonly Label _debug6 = null!;

    public void OnCloseBtnClicked() => Close();
}
