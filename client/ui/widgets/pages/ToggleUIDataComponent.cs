/// <summary>A page with a class of its own.</summary>
public class ToggleUIDataComponent<T> : ToggleUIDataBase where T : Component, new()
{
    public override void LoadGameObject()
    {
        base.LoadGameObject();
        UiGameObject?.Need<T>();
    }
}
