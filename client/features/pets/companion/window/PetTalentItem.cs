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

    public void Show(PetData pet, int talent, int change = 0)
    {
        var (value, cap) = (pet.Talent(talent) + change, pet.CapOf(talent));
        LblName.Text = CharacterHelp.GetAttributeName(talent);
        Progress.ShowShare(value, cap);
        UIAtlasManager.SetSpriteName(sp, value < cap ? "bar_generic" : "bar_health");
        LblChange.Text = change > 0 ? $"[7BE08A]+{change}[-]" : "";
        (GoUp.Active, GoDown.Active) = (change > 0, change < 0);
    }
}
