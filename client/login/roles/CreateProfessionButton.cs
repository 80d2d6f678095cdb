using Engine.UI;

/// <summary>A profession to choose.</summary>
[Control("CreateProfessionButton")]
public sealed class CreateProfessionButton : CustomUIBase
{
    [Child("select")] readonly Sprite spJobSelect = null!;
    [Child("icon")] readonly Sprite spJobIcon = null!;
    [Child("name")] readonly Label lblName = null!;
    [Child("note")] readonly Label lblNote = null!;

    public bool Open { get; private set; } = true;

    public void Refresh(ProfessionChoicePrototype row, bool open)
    {
        Open = open;
        (spJobIcon.SpriteName, spJobSelect.SpriteName) = (row.professionIcon, row.selectProfessionIcon);
        (lblName.Text, lblNote.Text) = (row.Name, row.Motto);
        Node.Get<Widget>()!.Alpha = open ? 1 : .45f;
        SetSelect(false);
    }

    public void SetSelect(bool selected)
    {
        spJobSelect.Node.Active = selected;
        spJobIcon.Node.Active = !selected;
        Node.Get<Toggle>()!.Value = selected;
    }
}
