/// <summary>What lies over the world while a screen covers the window.</summary>
public static partial class UIUtility
{
    /// <summary>Takes head plates and the path-finding tip out of view while a screen covers the window.</summary>
    public static void HideSmallUI() => ShowSmallUI(false);

    public static void ShowSmallUI() => ShowSmallUI(true);

    static void ShowSmallUI(bool show)
    {
        ObjectCommon.SetObjectAndChildrenLayer(Screens.GetUIObject(EnumUIType.HeadUI), show ? GameLayer.UI : Layers.None);
        var main = Screens.GetUI<MainUI>(EnumUIType.MainUI);
        if (show) main?.ShowHudPanel();
        else main?.HideHudPanel();
        if (Screens.GetUIObject(EnumUIType.AutoFindPathTipPanel) is { } tip)
            tip.LocalPosition = show ? Vector3.Zero : new(0, 10000, 0);
    }
}
