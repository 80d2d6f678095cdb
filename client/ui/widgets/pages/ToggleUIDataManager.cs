using Engine.UI;

/// <summary>Pages behind toggles, each with a class of its own.</summary>
public class ToggleUIDataManager : ToggleUIManager<ToggleUIDataBase>
{
    /// <param name="path">The control that the page is a copy of.</param>
    /// <param name="customIndex">-1: the next number.</param>
    public ToggleUIDataBase? AddData<T>(string path, Node? parent, Toggle? toggle,
        ClickToggleHandler? eventClickToggle = null, int customIndex = -1) where T : Component, new() =>
        Register(new ToggleUIDataComponent<T>(), path, parent, toggle, eventClickToggle, customIndex, out _);

    public T? GetComponent<T>(int index) where T : Component => GetComponent<T>(GetIndexToggle(index));

    /// <summary>The class of a page that has been shown.</summary>
    public T? GetComponent<T>(Toggle? toggle) where T : Component
    {
        if (toggle is not null && MapData.TryGetValue(toggle, out var data) && data.UiGameObject?.Get<T>() is { } found) return found;
        LogCtrl.Error($"GetComponent Is Null {toggle?.Name}");
        return null;
    }

    /// <summary>Gives the page back also when its toggle or number is taken; none when something is missing.</summary>
    protected TData? Register<TData>(TData data, string path, Node? parent, Toggle? toggle,
        ClickToggleHandler? eventClickToggle, int customIndex, out bool registered)
        where TData : ToggleUIDataBase
    {
        registered = false;
        if (!data.Initial(path, parent, toggle, eventClickToggle, customIndex == -1 ? GetCount() : customIndex)) return null;
        registered = AddData(data) is not null;
        return data;
    }
}
