/// <summary>What every file may name without its owner.</summary>
public static class InReach
{
    /// <summary>Opens, finds and closes the screens.</summary>
    public static UIManager Screens => UIControlCenter.UIManager;
}
