namespace Tests;

/// <summary>What every test may ask of the screen.</summary>
static class Sight
{
    /// <summary>Whether a screen or a box is open.</summary>
    public static bool IsOpen(EnumUIType screen) =>
        UIControlCenter.UIManager.GetUIObject(screen) is not null || UIControlCenter.UIPanelManager?.GetTopUIObj(screen) is not null;
}
