using Engine.UI;

/// <summary>A place on the map where a siege's attackers can rise again.</summary>
public sealed class FortressReliveItem : Component
{
    [Child("select")] readonly Node GoSelect = null!;
    [Child("desc")] readonly Label LblDesc = null!;

    public void Init(bool chosen, Action choose)
    {
        (GoSelect.Active, LblDesc.Text) = (chosen, Lang.RiseHere);
        if (!chosen) Node.OnClick(choose);
    }
}
