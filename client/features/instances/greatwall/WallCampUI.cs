/*
 * Tells the player his camp in words and by emblem, then closes by itself after secondsShown.
 * ShowEmblem is shared with the result window, so a camp has the same picture in both.
 */
using Engine.UI;

/// <summary>Shows for a moment which camp the player fights for. Parameter: the kind of battle.</summary>
public sealed class WallCampUI : WindowUI
{
    public const int GreatWall = 1;
    const float secondsShown = 3;

    [Child("tex")] readonly Picture TxCamp = null!;
    [Child("camp")] readonly Label LblCamp = null!;

    protected override Backdrop Backdrop => Backdrop.None;

    public static void ShowEmblem(Picture picture, bool isRed) => Utilities.SetItemIcon(picture,
        SystemPrototype.GetStringParam((int)(isRed ? EnumSystemIntParam.GreatWallRed : EnumSystemIntParam.GreatWallBlue)), makePix: false);

    public override void OnLoad()
    {
        Timer.Start(secondsShown, Close, owner: this);
        // The timer already runs, so a window opened for another kind of battle stays unfilled but
        // still closes. A missing parameter reads as 0 and ends here too.
        if (Param(0, otherwise: 0) != GreatWall) return;
        bool isRed = GreatWallModule.Instance.CurrentCamp != EnumGreatWallCampType.Blue;
        LblCamp.Text = isRed ? Lang.GreatWall_YouAreRed : Lang.GreatWall_YouAreBlue;
        ShowEmblem(TxCamp, isRed);
    }
}
