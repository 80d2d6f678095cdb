using Engine.UI;

/// <summary>One of a pet's talents with its bar, and what a training would make of it.</summary>
public sealed class PetTalentItem : Component
{
    [Child("name")] readonly Label LblName = null!;
    [Child("pb")] readonly ProgressBar Progress = null!;
    [Child("pb/Foreground")] readonly Sprite sp = null!;
    [Child("change")] readonly Label LblChange = null!;
    [Child("up")] readonly Node GoUp = null!;
    [Child("down")] readonly Node GoDown = null!;

    /// <summary>The talent's attribute.</summary>
    public int Key { get; set; }

    /// <summary>As the player's own pet has it.</summary>
    public void RefreshCurrent() => RefreshNew(0);

    /// <summary>As a training would leave it.</summary>
    public void RefreshNew(int delta)
    {
        var pet = PetManager.Instance.Pet;
        RefreshOther(pet.Talent(Key) + delta, pet.CapOf(Key));
        if (delta > 0) LblChange.Text = $"[17BD51]+{delta}[-]";
        (GoUp.Active, GoDown.Active) = (delta > 0, delta < 0);
    }

    public void RefreshOther(int num, int max)
    {
        (LblName.Text, LblChange.Text) = (CharacterHelp.GetAttributeName(Key), "");
        Progress.ShowShare(num, max);
        UIAtlasManager.SetSpriteName(sp, num < max ? "bar_generic" : "bar_health");
    }
}
