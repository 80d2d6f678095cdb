using Engine.UI;

/// <summary>A title in words, or its picture.</summary>
[Control("UIHead_glory")]
public sealed class UIHeadGlory : HeadItem
{
    [Child("titleName")] readonly Label titleLabel = null!;
    [Child("titleIcon")] readonly Picture titleIcon = null!;

    public void SetTitle(string title, string colour)
    {
        Show(icon: false);
        titleLabel.Text = Coloured(title, colour);
    }

    public void SetTitleIcon(string path)
    {
        Show(icon: true);
        Utilities.SetItemIcon(titleIcon, path, true);
    }

    public override int GetItemHeight() => (int)(titleIcon.Node.Active ? titleIcon.Height : titleLabel.FontSize);

    void Show(bool icon) => (titleIcon.Node.Active, titleLabel.Node.Active) = (icon, !icon);
}
