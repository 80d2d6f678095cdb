/*
 * Keeps pages by toggle and, through a second map, by number, and switches between them. AddData
 * enters a page in both maps and wires its toggle, so a click and a call by number meet in
 * ActiveObject. That asks the page's own handler first, and only Normal leads on to Show, which
 * hides the old page, makes or wakes the new one and records it in CurrentData.
 */
using Engine.UI;

/// <summary>Pages behind toggles, of which one is shown.</summary>
public class ToggleUIManager<T> where T : ToggleUIDataBase
{
    readonly Dictionary<Toggle, T> _mapData = [];
    readonly Dictionary<int, Toggle> _mapIndex = [];

    public IReadOnlyDictionary<Toggle, T> MapData => _mapData;

    /// <summary>The page that is shown; none at first.</summary>
    public T? CurrentData { get; private set; }

    public int GetCount() => _mapData.Count;

    public bool ContainType(int index) => _mapIndex.ContainsKey(index);

    public bool ContainType(Toggle? toggle) => toggle is not null && _mapData.ContainsKey(toggle);

    public Toggle? GetIndexToggle(int index)
    {
        if (_mapIndex.TryGetValue(index, out var toggle)) return toggle;
        LogCtrl.Debug($"GetIndexToggle Index  Error  {index}");
        return null;
    }

    /// <summary>
    /// An unknown number gives a null toggle, so it is logged twice: here as an error, in
    /// GetIndexToggle as debug.
    /// </summary>
    public T? GetData(int index) => GetData(GetIndexToggle(index));

    public T? GetData(Toggle? toggle)
    {
        if (toggle is not null && _mapData.TryGetValue(toggle, out var data)) return data;
        LogCtrl.Error($" GetData Error  {toggle?.Name}");
        return null;
    }

    /// <summary>Takes a page in; a toggle and a number belong to the first that has them.</summary>
    public T? AddData(T? data)
    {
        if (data is null) return null;
        if (_mapData.ContainsKey(data.ItemToggle))
        {
            LogCtrl.Error($"_mapData Key  Error  {data.ItemToggle.Name}");
            return null;
        }
        // TryAdd both tests and writes, so it comes after the toggle check: a refused page leaves
        // both maps as they were.
        if (!_mapIndex.TryAdd(data.Index, data.ItemToggle))
        {
            LogCtrl.Error($"_mapIndex Key  Error  {data.Index}");
            return null;
        }
        _mapData.Add(data.ItemToggle, data);
        UIExtraManager.SetButtonEventHandler(data.ItemToggle, EnumButtonEvent.OnClick,
            (_, _, toggle, _) => ActiveObject((Toggle?)toggle, isClick: true), data.ItemToggle);
        return data;
    }

    /// <summary>Shows the page of a toggle, if the screen doesn't object.</summary>
    public virtual void ActiveObject(Toggle? toggle, bool isClick)
    {
        if (toggle is null) return;
        if (!_mapData.TryGetValue(toggle, out var data))
        {
            LogCtrl.Debug($"_mapData Key  Error  {toggle.Name}");
            return;
        }
        switch (data.AskToShow(isClick))
        {
            case EnumActiveType.Normal: Show(data); break;
            case EnumActiveType.Disable: if (CurrentData is { } current) current.ItemToggle.Value = true; break;
            // A value without a case, such as 1, opens nothing and is only logged.
            case var answer: LogCtrl.Debug($"EnumActiveType    Error  {answer} {toggle.Name}"); break;
        }
    }

    public virtual void ActiveObject(int index) => ActiveObject(GetIndexToggle(index), isClick: false);

    public void RemoveData(int index)
    {
        if (!_mapIndex.Remove(index, out var toggle))
        {
            LogCtrl.Error($" RemoveData index Error  {index}");
            return;
        }
        // AddData fills both maps together, so a toggle found by number has its page here, which
        // is why data! holds below.
        _mapData.Remove(toggle, out var data);
        Release(data!);
    }

    /// <summary>Whether the old page's node has to go before the new one is shown.</summary>
    protected virtual bool Hides(T current, T next) => true;

    protected virtual void Release(T data) => data.OnRelease();

    void Show(T data)
    {
        // Asking for the current page again hides it and then shows it, unless Hides says no.
        if (CurrentData is { } current && Hides(current, data)) current.DisableUIGameObject();
        data.ActiveGameObject();
        // Null if the control couldn't be loaded; the page still becomes the current one, and
        // showing it again retries the load.
        if (data.UiGameObject is { } page) Intent.Renewed(page, Change.Known);
        CurrentData = data;
        data.ItemToggle.Value = true;
    }
}
