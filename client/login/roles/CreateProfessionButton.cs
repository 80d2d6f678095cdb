/*
 * Shows one profession with icon, name and motto, and marks it as chosen or closed. The creation
 * window calls Refresh first, which leaves the button unselected, and SetSelect afterwards. A
 * closed button is only gray and faint: it still takes clicks, and the window reads Open to decide
 * what a click does.
 */
using Engine.UI;

/// <summary>A profession to choose.</summary>
[Control("CreateProfessionButton")]
public sealed class CreateProfessionButton : CustomUIBase
{
    [Child("select")] readonly Sprite _spJobSelect = null!;
    [Child("icon")] readonly Sprite _spJobIcon = null!;
    [Child("name")] readonly Label lblName = null!;
    [Child("note")] readonly Label lblNote = null!;

    public bool Open { get; private set; } = true;

    public void Refresh(ProfessionChoicePrototype row, bool open)
    {
        Open = open;
        (_spJobIcon.SpriteName, _spJobSelect.SpriteName) = (row.professionIcon, row.selectProfessionIcon);
        (lblName.Text, lblNote.Text) = (row.Name, row.Motto);
        UIUtility.SetIconColor(_spJobIcon, open ? EnumIconColor.Normal : EnumIconColor.Gray);
        UIUtility.SetIconColor(_spJobSelect, open ? EnumIconColor.Normal : EnumIconColor.Gray);
        Node.Get<Widget>()!.Alpha = open ? 1 : .45f;
        SetSelect(false);
    }

    public void SetSelect(bool selected)
    {
        // The two sprites take turns, so exactly one is visible; the toggle is set to match.
        _spJobSelect.Node.Active = selected;
        _spJobIcon.Node.Active = !selected;
        Node.Get<Toggle>()!.Value = selected;
    }
}
