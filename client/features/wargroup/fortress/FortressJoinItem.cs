using Engine.UI;

/// <summary>A war group that wants a fort.</summary>
public sealed class FortressJoinItem : Component
{
    [Child("id")] readonly Label LblId = null!;
    [Child("name")] readonly Label LblName = null!;
    [Child("fights")] readonly Node SpBg = null!;

    /// <param name="fights">Its place in the siege is sure; it is lit yellow.</param>
    public void Init(SignUpWarGroup data, bool fights) => (LblId.Text, LblName.Text, SpBg.Active) = ($"{data.ShowId}", data.Name, fights);
}
