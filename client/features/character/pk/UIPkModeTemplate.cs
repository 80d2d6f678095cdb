using Engine.UI;

/// <summary>An attack mode in the list of the main screen.</summary>
public sealed class UIPkModeTemplate : Component, ICell<PkModePrototype>
{
    [Child("name")] readonly Label title = null!;
    [Child("desc")] readonly Label desc = null!;

    public void Show(PkModePrototype row)
    {
        (title.Text, desc.Text) = (row.color + row.Name, row.Desc);
        Node.Get<Toggle>()!.Value = row.group == IdentityManager.GetPkModeGroup();
    }
}
