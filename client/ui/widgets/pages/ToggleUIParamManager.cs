using Engine.UI;

/// <summary>Pages behind toggles that are told something when they are made.</summary>
public class ToggleUIParamManager : ToggleUIDataManager
{
    public ToggleUIDataParam<T>? AddData<T>(string path, Node? parent, Toggle? toggle,
        ClickToggleHandler? eventClickToggle, int customIndex, params object?[]? paramData)
        where T : CustomUIBase, new()
    {
        var data = Register(new ToggleUIDataParam<T>(), path, parent, toggle, eventClickToggle, customIndex, out bool registered);
        if (registered) data!.SetContent(paramData);
        return data;
    }
}
