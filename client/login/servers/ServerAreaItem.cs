/*
 * Shows a group's name and keeps the GroupId by which SelectServerUI finds the row to mark; Init
 * leaves it unmarked.
 */
using Engine.UI;

/// <summary>A group of servers, to be chosen.</summary>
[Control("ServerAreaItem")]
public sealed class ServerAreaItem : CustomUIBase
{
    [Child("name")] readonly Label lblName = null!;

    public int GroupId { get; private set; }

    public void Init(string name, int groupId)
    {
        (lblName.Text, GroupId) = (name, groupId);
        SetSelect(false);
    }

    public void SetSelect(bool selected) => Node.Get<Toggle>()!.Value = selected;
}
