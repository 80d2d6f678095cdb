/// <summary>The calls that a manager gets from the registry: a start, a pass per frame, an end.</summary>
public abstract class BaseSingleton
{
    readonly Subscriptions heard = new();

    public virtual EnumUpdateOrder Order => EnumUpdateOrder.Second;

    public virtual void OnUpdate(float ElapsedSeconds) => On_Update(ElapsedSeconds);

    public void OnFixedUpdate() => On_FixUpdate(Clock.Delta);

    public void OnLateUpdate(float ElapsedSeconds) => On_LateUpdate(ElapsedSeconds);

    public virtual void Init() => On_Init();

    public virtual void Destroy()
    {
        heard.Clear();
        On_Destroy();
    }

    public virtual void On_Init() { }
    public virtual void On_Destroy() { }
    public virtual void On_Update(float ElapsedSeconds) { }
    public virtual void On_FixUpdate(float ElapsedSeconds) { }
    public virtual void On_LateUpdate(float ElapsedSeconds) { }
    /// <summary>The connection is up again after a loss.</summary>
    public virtual void On_Reconnect() { }

    /// <summary>Hears a notification until the manager is destroyed.</summary>
    protected void Listen(string name, ControllerHandler handler) => heard.Add(name, handler);
}
