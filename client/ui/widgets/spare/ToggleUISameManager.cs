/*
 * Registers pages and gives them access to mapObjs, where the first page to load a template leaves
 * its node for later pages with the same path.
 */
using Engine.UI;

/// <summary>Pages behind toggles of which those with the same template share one node.</summary>
public class ToggleUISameManager : ToggleUIDataManager
{
    readonly Dictionary<string, Node> mapObjs = [];

    public ToggleUISameData<T>? AddData<T>(string path, Node? parent, Toggle? toggle,
        ClickToggleHandler? eventClickToggle, int customIndex, params object?[]? paramData)
        where T : CustomUIBase, new()
    {
        var data = Register(new ToggleUISameData<T>(), path, parent, toggle, eventClickToggle, customIndex, out bool registered);
        if (!registered) return data;
        data!.SetLoadCallback((name, node) => mapObjs.TryAdd(name, node), name => mapObjs.GetValueOrDefault(name));
        data.SetContent(paramData);
        return data;
    }

    /// <summary>
    /// Between pages of one path the node stays, since the next page shows the same one.
    /// </summary>
    protected override bool Hides(ToggleUIDataBase current, ToggleUIDataBase next) => current.ObjPath != next.ObjPath;

    protected override void Release(ToggleUIDataBase data)
    {
        // Expects data to be out of MapData already, or it would find itself here and keep the
        // node.
        if (MapData.Values.Any(other => other.ObjPath == data.ObjPath)) return;
        mapObjs.Remove(data.ObjPath);
        data.OnRelease();
    }
}
