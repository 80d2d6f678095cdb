/// <summary>A page that is told something when it is made.</summary>
public class ToggleUIDataParam<T> : ToggleUIDataBase where T : CustomUIBase, new()
{
    public object?[]? ParamData { get; private set; }

    public void SetContent(object?[]? paramData) => ParamData = paramData;

    public override void LoadGameObject()
    {
        base.LoadGameObject();
        UiGameObject?.Need<T>().SetUIParam(ParamData);
    }
}
