/// <summary>A page that shares its node with the others of the same template, and is told its values whenever it is shown.</summary>
public class ToggleUISameData<T> : ToggleUIDataBase where T : CustomUIBase, new()
{
    object?[]? _paramData;
    Action<string, Node>? _loadCallback;
    Func<string, Node?>? _loadSameItem;

    /// <param name="loadCallback">Hears of a new node for a template.</param>
    /// <param name="loadSameItem">Finds the node that there is for a template.</param>
    public void SetLoadCallback(Action<string, Node> loadCallback, Func<string, Node?> loadSameItem) =>
        (_loadCallback, _loadSameItem) = (loadCallback, loadSameItem);

    public void SetContent(object?[]? paramData) => _paramData = paramData;

    public override void ActiveGameObject()
    {
        base.ActiveGameObject();
        UiGameObject?.Need<T>().SetUIParam(_paramData);
    }

    public override void LoadGameObject()
    {
        if (_loadSameItem?.Invoke(ObjPath) is { } same)
        {
            UiGameObject = same;
            same.Active = true;
            return;
        }
        base.LoadGameObject();
        if (UiGameObject is { } made) _loadCallback?.Invoke(ObjPath, made);
    }
}
