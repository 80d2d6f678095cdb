using System.Reflection;
using Engine.UI;

/// <summary>The place of a window's pages: each is made when its tab is first chosen, and kept.</summary>
public sealed class TabPages : Component
{
    const float shaded = .45f;              // a tab whose function is still closed

    readonly ToggleUIParamManager manager = new();

    /// <summary>For windows whose tabs come and go.</summary>
    public ToggleUIParamManager Switcher => manager;

    /// <summary>The number of the page that is shown; -1 before the first.</summary>
    public int Current => manager.CurrentData?.Index ?? -1;

    /// <summary>Another page is shown now.</summary>
    public event Action<int>? Changed;

    /// <summary>Puts a page behind a tab. Its file is the control that its class is named after, or names with [Control].</summary>
    /// <param name="function">The page opens only with this function, says why not, and its tab shows the function's red point.</param>
    /// <param name="index">The page's number; else they count from 0 as they are added.</param>
    /// <param name="clicked">What else a click on the tab does.</param>
    /// <param name="locksOnlyTab">The code may show the page while its function is closed.</param>
    public void Add<T>(Toggle tab, EnumSystemOpen? function = null, int index = -1, Action? clicked = null, bool locksOnlyTab = false)
        where T : Component, new()
    {
        if (((ToggleUIDataManager)manager).AddData<T>(ControlOf<T>(), Node, tab, MayShow, index) is not { } page) return;
        tab.OnClick(() =>
        {
            Show(page, isClick: true);
            clicked?.Invoke();
        });
        if (function is { } followed)
        {
            tab.FollowRedPoint(followed);
            ShadeWhileClosed(tab, followed);
        }

        EnumActiveType MayShow(Toggle toggle, int number, bool isClick)
        {
            if (function is not { } needed || locksOnlyTab && !isClick) return EnumActiveType.Normal;
            return IsOpen(needed, isClick) ? EnumActiveType.Normal : EnumActiveType.Disable;
        }
    }

    public static void ShadeWhileClosed(Toggle tab, EnumSystemOpen function) =>
        tab.Follow(() => Shade(tab.Node, function), NotificationNames.SYSTEM_OPEN_FUNCTION);

    /// <summary>The same for a tab that its window shows anew by itself.</summary>
    public static void Shade(Node tab, EnumSystemOpen function) =>
        tab.Get<Visual>()?.Alpha = IsOpen(function, tell: false) ? 1 : shaded;

    /// <summary>
    /// Shows a page. When there is none of that number or it isn't open yet, a window without a page takes its first open one.
    /// </summary>
    public void Show(int index)
    {
        if (manager.ContainType(index)) Show(manager.GetData(index)!, isClick: false);
        foreach (var page in manager.MapData.Values)
            if (Current < 0) Show(page, isClick: false);
    }

    /// <summary>A page that has been shown.</summary>
    public T? Get<T>() where T : Component => Node.GetBelow<T>(inactiveToo: true);

    /// <summary>The tabs, in the order in which they were added.</summary>
    public IEnumerable<Toggle> Tabs => manager.MapData.Keys;

    /// <summary>The file of a page.</summary>
    internal static string ControlOf<T>() => typeof(T).GetCustomAttributes<ControlAttribute>().FirstOrDefault()?.Name ?? typeof(T).Name;

    static bool IsOpen(EnumSystemOpen function, bool tell) => SystemOpenLimitManager.Instance.IsOpen(function, tell);

    void Show(ToggleUIDataBase page, bool isClick)
    {
        int before = Current;
        manager.ActiveObject(page.ItemToggle, isClick);
        if (Current != before) Changed?.Invoke(Current);
    }
}
