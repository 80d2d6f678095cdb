/// <summary>
/// A part of a screen with a class of its own. The children that the class names with <see cref="ChildAttribute"/> are
/// there from OnAwake on.
/// </summary>
public abstract class CustomUIBase : Component
{
    public virtual void OnAwake() { }
    public virtual void SetUI(object?[] uiParams) { }

    /// <summary>Runs once, before the first frame.</summary>
    public virtual void OnLoadData() { }

    public virtual void OnDisableUI() { }
    public virtual void OnEnableUI() { }
    public virtual void OnUpdate(float deltaTime) { }
    public virtual void OnRelease() { }

    public void SetUIParam(object?[]? uiParams) => SetUI(uiParams ?? []);

    protected sealed override void OnWake() => OnAwake();

    protected sealed override void OnStart() => OnLoadData();
    protected sealed override void OnStep() => OnUpdate(Clock.Delta);
    protected sealed override void OnEnabled() => OnEnableUI();
    protected sealed override void OnDisabled() => OnDisableUI();
    protected sealed override void OnDestroyed() => OnRelease();
}
