using Engine.UI;

/// <summary>One tab of a <see cref="UITabGroup"/>. It looks as its button says, and shows other nodes while it is selected.</summary>
public sealed class UITab : Button
{
    UITabGroup? m_TabGroup;

    [Setting] public bool m_Selected;

    /// <summary>A click on the selected tab counts again.</summary>
    [Setting] public bool repeatable { get; set; }

    /// <summary>Shown while it is selected; <see cref="rejectObj"/> while it isn't.</summary>
    [Setting] public Node? selectObj { get; set; }
    [Setting] public Node? activeObj { get; set; }
    [Setting] public Node? rejectObj { get; set; }

    /// <summary>What the group colours; empty: all labels below.</summary>
    [Setting] public List<Label> m_labels = [];
    [Setting] public bool autoFindLabel { get; set; } = true;

    /// <summary>Called when it becomes selected, and at every further click if it is repeatable.</summary>
    public List<Action> onClick { get; } = [];

    /// <summary>Asked before a click counts.</summary>
    public GetFuncOpenState? OnGetFuncOpenHandler { get; set; }

    public bool selected
    {
        get => m_Selected;
        set
        {
            if (value == m_Selected && !repeatable) return;
            m_Selected = value;
            ShowLook();
            if (!value) return;
            tabGroup?.OnTabClick(this);
            Tell();
        }
    }

    /// <summary>The group on the parent, made there when it has none.</summary>
    public UITabGroup? tabGroup
    {
        get
        {
            if (m_TabGroup is null && Node.Parent is { } parent) tabGroup = parent.Need<UITabGroup>();
            return m_TabGroup;
        }
        set
        {
            if (ReferenceEquals(m_TabGroup, value)) return;
            m_TabGroup = value;
            value?.AddTab(this);
        }
    }

    protected override bool Selected => m_Selected;

    public override void OnClick()
    {
        if (OnGetFuncOpenHandler?.Invoke() == false) return;
        if (!m_Selected) selected = true;
        else if (repeatable) Tell();
    }

    protected override void OnStart()
    {
        _ = tabGroup;
        ShowLook();
    }

    void ShowLook()
    {
        Utilities.SetActive(activeObj, m_Selected);
        Utilities.SetActive(selectObj, m_Selected);
        Utilities.SetActive(rejectObj, !m_Selected);
        Refresh();
        if (m_TabGroup is not { m_changeColor: true } group) return;
        if (m_labels.Count == 0 && autoFindLabel)
            m_labels = [.. Node.GetAllBelow<Label>(inactiveToo: true).Where(label => label.Node != Node)];
        foreach (var label in m_labels) label.Colour = m_Selected ? group.m_activeColor : group.m_inactiveColor;
    }

    void Tell()
    {
        foreach (var call in onClick.ToArray()) call();
    }
}
