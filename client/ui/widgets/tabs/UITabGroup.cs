/// <summary>Lets one of the tabs below it be selected at a time, and tells the screen which.</summary>
public sealed class UITabGroup : Component
{
    /// <summary>Hidden ones too, so that each keeps its number.</summary>
    public List<UITab> tabs { get; } = [];

    /// <summary>Gives the tabs' labels its colours.</summary>
    [Setting] public bool m_changeColor;
    [Setting] public Colour m_activeColor = Colour.White;
    [Setting] public Colour m_inactiveColor = Colour.White;

    /// <summary>Tells which tab is selected at the start, too.</summary>
    [Setting] public bool m_AwakeDelegate = true;

    public TabDelegate? onClick { get; set; }

    /// <summary>-1 while none is selected.</summary>
    public int selectIndex => tabs.FindIndex(static tab => tab.selected);

    public void AddTab(UITab? tab)
    {
        if (tab is not null && !tabs.Contains(tab)) tabs.Add(tab);
    }

    public UITab? GetTab(int index)
    {
        if ((uint)index < tabs.Count) return tabs[index];
        LogCtrl.Debug($"  Idx Error {index}");
        return null;
    }

    public void SetActiveTab(int index)
    {
        if (index >= 0) SetActiveTab(GetTab(index));
    }

    public void SetActiveTab(UITab? tab)
    {
        if (tab is not null) tab.selected = true;
    }

    /// <summary>Makes a tab the only selected one.</summary>
    public void OnTabClick(UITab? tab)
    {
        if (tab is null) return;
        if (!tab.selected)
        {
            tab.selected = true;        // which comes back here
            return;
        }
        foreach (var other in tabs.ToArray()) if (other != tab && other.selected) other.selected = false;
        onClick?.Invoke(tabs.IndexOf(tab));
    }

    protected override void OnWake()
    {
        foreach (var child in Node.Children) AddTab(child.Get<UITab>());
    }

    protected override void OnStart()
    {
        if (m_AwakeDelegate && selectIndex is >= 0 and var index) onClick?.Invoke(index);
    }
}
