using Engine.UI;

/// <summary>A war group that wants a fort.</summary>
public sealed class FortressJoinItem : Component
{
    [Child("id")] readonly Label LblId = null!;
    [Child("name")] readonly Label LblName = null!;
    [Child("own")] readonly Node own = null!;
    [Child("fights")] readonly Node swords = null!;

    /// <param name="fights">Its place in the siege is sure.</param>
    public void Init(SignUpWarGroup data, bool fights)
    {
        (LblId.Text, LblName.Text) = ($"{data.ShowId}", data.Name);
        (own.Active, swords.Active) = (FortressModule.IsOwnGroup(data.Uid), fights);
    }
}
