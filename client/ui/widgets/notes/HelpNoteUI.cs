using Engine.UI;

/// <summary>Explains a screen. A click beside it closes it.</summary>
public sealed class HelpNoteUI : WindowUI
{
    const int gap = 800;
    const float mostHeight = 400, leastHeight = 180, aroundText = 118;

    static readonly Vector3 Centered = new(0, 110, 0);

    [Child("objectParent")] readonly Node _objectParent = null!;
    [Child("objectParent/bg")] readonly Sprite _bg = null!;
    [Child("objectParent/title")] readonly Label title = null!;
    [Child("objectParent/ScrollView/des")] readonly Label _des = null!;

    string str = "", titleStr = "";
    bool showMask = true;
    Vector3 offset;

    protected override Backdrop Backdrop => showMask ? Backdrop.Dark : Backdrop.None;
    protected override bool ClosesOnClickBeside => true;

    /// <param name="uiParams">The text and, if wanted, the title, whether all else is dimmed and can't be clicked, and how far from its
    /// place it stands.</param>
    public override void SetUI(object?[] uiParams)
    {
        (str, titleStr) = (Param(0, ""), Param(1, ""));
        (showMask, offset) = (Param(2, true), Param(3, Vector3.Zero));
    }

    public override void OnLoad()
    {
        Screens.SetDepthToTop(Node, gap);
        RefreshUI();
    }

    public void RefreshUI()
    {
        (title.Text, _des.Text) = (titleStr, str);
        _objectParent.LocalPosition = Centered + offset;
        _bg.Height = Math.Clamp(_des.PrintedSize.Y + aroundText, leastHeight, mostHeight);
    }
}
