using Engine.UI;

/// <summary>A row of words between the lines of a private talk: the time.</summary>
[Control(ControlName)]
public sealed class FriendAddItem : Component
{
    public const string ControlName = "Friend_ChatAddItem";
    public const int Height = 32;

    [Child("Value_Label")] readonly Label value = null!;
    [Child("Line")] readonly Node line = null!;

    public void SetContent(string text, bool showsLine) => (value.Text, line.Active) = (text, showsLine);
}
