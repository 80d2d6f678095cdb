using Engine.UI;

/// <summary>
/// Opens what stays above all normal screens: loading, connecting, notices, tips. Such screens aren't covered by others,
/// and stay when all others close.
/// </summary>
public sealed partial class UIPanelManager
{
    readonly List<UIInfoData> listAllOpenUI = [];

    /// <summary>Opens a screen of the top layer unless it is open.</summary>
    /// <param name="depth">The depth of the screen's own panel.</param>
    /// <param name="zdepth">How far it stands in front of other screens with figures.</param>
    public void OpenTopUI(int depth, int zdepth, EnumUIType uiType, params object?[]? uiObjParams)
    {
        if (Find(uiType) is { Gone: true } gone) listAllOpenUI.Remove(gone);
        if (Find(uiType) is not null || UIManager.RowToOpen(uiType) is not { } row) return;
        if (UIControlCenter.ResourceManager.CreatePrefabPanel(uiType, UIResourceManager.Folder + row.PrefabName,
            row.ClassType, above: true) is not { } screen) return;
        listAllOpenUI.Add(new(uiType, screen.Node, row));
        Intent.Renewed(screen.Node, Change.Awaited);
        screen.SetUIWhenOpening(uiObjParams);
        Screens.SetDepthToTop(screen.Node, zdepth);
        Screens.SetPanelDepth(screen.Node, depth);
    }

    public void CloseTopUI(EnumUIType uiType)
    {
        if (Find(uiType) is not { } record) return;
        listAllOpenUI.Remove(record);
        record.Close();
    }

    public void CloseAllTopUI()
    {
        while (listAllOpenUI is [var first, ..]) CloseTopUI(first.UIType);
    }

    public Node? GetTopUIObj(EnumUIType uiType) => Find(uiType) is { Gone: false } record ? record.UIObj : null;

    public T? GetUI<T>(EnumUIType uiType) where T : class => GetTopUIObj(uiType)?.Get<T>();

    /// <summary>Blocks the screen while the game waits for an answer; a panel shows if that takes long.</summary>
    /// <param name="isImidate">Shows it at once.</param>
    /// <param name="showTime">Seconds from then on until the wait is given up.</param>
    /// <param name="endAction">What happens then, instead of a tip.</param>
    public void OpenConnectingUI(bool isImidate = false, float showTime = 10, ActionQueue? endAction = null, string msg = "") =>
        OpenTopUI(1800, 1800, EnumUIType.theConnectUI, isImidate, showTime, endAction, msg);

    public void CloseConnectingUI() => CloseTopUI(EnumUIType.theConnectUI);

    /// <summary>Lifts the panels inside a screen above its own.</summary>
    public void SetChildPanelToTop(Node parent, int depth)
    {
        foreach (var panel in parent.GetAllBelow<Panel>())
            if (panel.Node != parent) panel.Depth += depth;
    }

    UIInfoData? Find(EnumUIType uiType) => UIInfoData.In(listAllOpenUI, uiType);
}
