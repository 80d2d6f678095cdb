using Engine.UI;

/// <summary>A grid with a cell for each entry, of which the player selects one.</summary>
public abstract class GridFrame<T1UI, T2Data> : Component where T1UI : UIFrameTemplate
{
    readonly List<T1UI> _uiList = [];
    T1UI? _lastSelectUI;

    public abstract Grid? GetUIGrid();

    /// <summary>The cell that the others are copies of.</summary>
    public abstract T1UI? GetTemplateUI();

    public abstract List<T2Data>? GetDataList();

    public abstract void OnTemplateUIClicked(T2Data data);

    /// <summary>Shows the entries as they are now.</summary>
    public virtual void Refresh()
    {
        Utilities.SetListData(_uiList, GetDataList(), CreateUI, RefreshUI);
        GetUIGrid()?.Reposition();
    }

    T1UI? CreateUI() => GetTemplateUI() is { } template && GetUIGrid() is { } grid ? ObjectCommon.Instantiate(template, grid.Node) : null;

    void RefreshUI(T1UI ui, T2Data data)
    {
        if (data is null) return;
        ui.Refresh(data);
        UIExtraManager.SetButtonEventHandler(ui, EnumButtonEvent.OnClick, HandleUIClicked, data);
    }

    void HandleUIClicked(ButtonScript button, object? args, object? param1, object? param2)
    {
        if (param1 is not T2Data data) return;
        OnTemplateUIClicked(data);
        SetSelectState(button.Node.Get<T1UI>());
    }

    void SetSelectState(T1UI? ui)
    {
        if (_lastSelectUI != null) _lastSelectUI.SetSelect(false);
        _lastSelectUI = ui;
        _lastSelectUI?.SetSelect(true);
    }
}
