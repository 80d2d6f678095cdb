/// <summary>The calls that a manager gets from the registry: a start, a pass per frame, an end.</summary>
public abstract class BaseSingleton
{
    public virtual EnumUpdateOrder Order => EnumUpdateOrder.Second;

    public virtual void OnUpdate(float ElapsedSeconds) => On_Update(ElapsedSeconds);

    public void OnFixedUpdate() => On_FixUpdate(Clock.Delta);

    public void OnLateUpdate(float ElapsedSeconds) => On_LateUpdate(ElapsedSeconds);

    public virtual void Init() => On_Init();

    public virtual void Destroy() => On_Destroy();

    public virtual void On_Init() { }
    public virtual void On_Destroy() { }
    public virtual void On_Update(float ElapsedSeconds) { }
    public virtual void On_FixUpdate(float ElapsedSeconds) { }
    public virtual void On_LateUpdate(float ElapsedSeconds) { }
    /// <summary>The connection is up again after a loss.</summary>
    public virtual void On_Reconnect() { }
}
