using Engine.UI;

/// <summary>What all lists of a war group's people begin with: the part "playerRow".</summary>
public abstract class WarGroupPlayerRow : Component
{
    [Child("profession")] readonly Picture face = null!;
    [Child("name")] readonly Label title = null!;
    [Child("level")] readonly Label levelLabel = null!;
    [Child("power")] readonly Label powerLabel = null!;

    protected void ShowPlayer(int career, string name, int level, int power)
    {
        Utilities.SetItemIcon(face, Portraits.Sign(career), makePix: false);
        (title.Text, levelLabel.Text, powerLabel.Text) = (name, $"{level}", $"{power}");
    }
}
