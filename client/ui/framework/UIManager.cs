using Engine.UI;

/// <summary>
/// Opens and closes screens, each at most once at a time. A screen that covers the window puts away those below it until
/// it closes. Closing destroys a screen; the next open makes a new one.
/// </summary>
public sealed partial class UIManager
{
    /// <summary>Open screens, oldest first.</summary>
    readonly List<UIInfoData> listAllOpenUI = [];

    readonly List<EnumUIType> fullScreenUIList = [];

    /// <summary>Open exclusive screens: the others are out of view meanwhile.</summary>
    readonly List<EnumUIType> movieParentUIList = [];

    public IReadOnlyList<UIInfoData> OpenScreens => listAllOpenUI;

    /// <summary>
    /// The screen exists when this returns, unless its file is missing. Of an open screen nothing changes, its parameters neither.
    /// </summary>
    /// <param name="isLua">Says nothing any more; each call has a form without it.</param>
    public void OpenUI(EnumUIType uiType, bool isLua = false, params object?[]? uiObjParams)
    {
        if (Find(uiType) is { Gone: true }) CloseUI(uiType);
        if (Find(uiType) is null) Open(uiType, uiObjParams);
    }

    public void OpenUI(EnumUIType uiType, object?[]? uiObjParams) => OpenUI(uiType, isLua: false, uiObjParams);

    /// <summary>Opens several screens with the same parameters, the last one first.</summary>
    public void OpenUI(bool isCloseAll, bool isLua, EnumUIType[] uiTypes, params object?[]? uiObjParams)
    {
        if (isCloseAll) CloseAllUI();
        for (int i = uiTypes.Length - 1; i >= 0; i--) OpenUI(uiTypes[i], isLua, uiObjParams);
    }

    /// <summary>Closes a screen and brings back what it covered.</summary>
    public void CloseUI(EnumUIType uiType)
    {
        if (Find(uiType) is not { } record) return;
        listAllOpenUI.Remove(record);
        fullScreenUIList.Remove(uiType);
        listMutexUI.Remove(uiType);
        unasked.Remove(uiType);
        record.Close();
        RemoveMovieParentUIList(uiType);
        RestoreCovered();
        if (fullScreenUIList.Count == 0) UIUtility.ShowSmallUI();
        ShowJoystick();
    }

    public void CloseAllUI()
    {
        while (listAllOpenUI is [var first, ..])
        {
            listAllOpenUI.RemoveAt(0);
            first.Close();
        }
        listMutexUI.Clear();
        unasked.Clear();
        fullScreenUIList.Clear();
        foreach (var uiType in movieParentUIList.ToArray()) RemoveMovieParentUIList(uiType);
        MessageController.Instance.SendNotification(NotificationNames.CLOSE_ALL_UI, this);
    }

    /// <summary>The node of an open screen.</summary>
    public Node? GetUIObject(EnumUIType uiType) => Find(uiType) is { Gone: false } record ? record.UIObj : null;

    /// <summary>An open screen.</summary>
    public T? GetUI<T>(EnumUIType uiType) where T : class => GetUIObject(uiType)?.Get<T>();

    public static UIDefineAttribute? GetUIDefineAttribute(EnumUIType uiType) => UIDefineAttribute.Rows.GetValueOrDefault(uiType);

    public static (string Path, Type? ClassType) GetPrefabPathFromType(EnumUIType uiType) =>
        GetUIDefineAttribute(uiType) is { } row ? (UIResourceManager.Folder + row.PrefabName, row.ClassType) : ("", null);

    /// <summary>Takes the normal screens out of view as long as an exclusive one is open.</summary>
    public void AddMovieParentUIList(EnumUIType uiType)
    {
        movieParentUIList.Add(uiType);
        UIControlCenter.UIParent.LocalPosition = new(100000, 0, 0);
    }

    public void RemoveMovieParentUIList(EnumUIType uiType)
    {
        if (movieParentUIList.Remove(uiType) && movieParentUIList.Count == 0) UIControlCenter.UIParent.LocalPosition = Vector3.Zero;
    }

    internal static UIDefineAttribute? RowToOpen(EnumUIType uiType)
    {
        var row = GetUIDefineAttribute(uiType);
        if (row is null) Log.Error($"The screen {uiType} can't open: it has no [UIDefine] in {nameof(EnumUIType)}.");
        return row;
    }

    void Open(EnumUIType uiType, object?[]? uiObjParams)
    {
        if (RowToOpen(uiType) is not { } row) return;
        if (UIControlCenter.ResourceManager.CreatePrefabPanel(uiType, UIResourceManager.Folder + row.PrefabName,
            row.ClassType) is not { } screen) return;
        var record = new UIInfoData(uiType, screen.Node, row);
        listAllOpenUI.Add(record);
        Intent.Renewed(screen.Node, Change.Awaited);
        screen.SetUIWhenOpening(uiObjParams);
        if (row.IsFull && listAllOpenUI.Contains(record))
        {
            Cover(record);
            fullScreenUIList.Add(uiType);
        }
        if (fullScreenUIList.Count > 0) UIUtility.HideSmallUI();
    }

    void Cover(UIInfoData above)
    {
        foreach (var record in listAllOpenUI.ToArray().TakeWhile(record => record != above))
        {
            if (record.UIType == EnumUIType.Panel_PowerSaving || record.Gone) continue;
            // A normal screen is itself out of view until the exclusive one has closed: nothing would be left to click.
            if (movieParentUIList.Contains(record.UIType) && !movieParentUIList.Contains(above.UIType)) continue;
            SetHeight(record.UIObj, BaseUI.HidePos.Y);
            record.UI?.HideFullScreenUI();
        }
    }

    /// <summary>Brings back the screens down to the topmost that covers the window, and that one itself.</summary>
    void RestoreCovered()
    {
        foreach (var record in Enumerable.Reverse(listAllOpenUI.ToArray()))
        {
            if (record.Gone) continue;
            SetHeight(record.UIObj, 0);
            record.UI?.RestoreFullScreenUI();
            if (record.UIAttribute is { IsFull: true }) return;
        }
    }

    UIInfoData? Find(EnumUIType uiType) => UIInfoData.In(listAllOpenUI, uiType);

    static void SetHeight(Node node, float height) => node.LocalPosition = node.LocalPosition with { Y = height };
}
