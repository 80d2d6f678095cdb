/// <summary>The base of every feature module: loaded once, registered while it lives, released once.</summary>
public abstract class BaseObject
{
    enum Register { Never, OnLoad, Done }

    readonly Subscriptions heard = new();
    EnumObjectState state = EnumObjectState.Initial;
    Register registerMode = Register.OnLoad;

    public event StateChangedHandler? StateChanged;

    public virtual EnumObjectState State
    {
        get => state;
        protected set
        {
            if (state == value) return;
            var old = state;
            state = value;
            StateChanged?.Invoke(this, value, old);
            OnStateChange(state, old);
        }
    }

    /// <summary>Whether loading puts the module into the registry; a registered one stays there.</summary>
    public bool AutoRegisterToModuleManager
    {
        get => registerMode != Register.Never;
        set { if (!HasRegistered) registerMode = value ? Register.OnLoad : Register.Never; }
    }

    public bool HasRegistered => registerMode == Register.Done;

    public virtual void Load()
    {
        if (state != EnumObjectState.Initial) return;
        State = EnumObjectState.Loading;
        if (registerMode == Register.OnLoad)
        {
            registerMode = Register.Done;
            ModuleManager.Instance.RegisterModule(this);
        }
        OnLoad();
        State = EnumObjectState.Ready;
    }

    /// <summary>Ends the module without telling <see cref="StateChanged"/>; it can't be loaded again.</summary>
    public virtual void Release()
    {
        if (state == EnumObjectState.Disabled) return;
        state = EnumObjectState.Disabled;
        if (HasRegistered)
        {
            ModuleManager.Instance.UnRegisterModule(this);
            registerMode = Register.OnLoad;
        }
        heard.Clear();
        OnRelease();
    }

    /// <summary>Drops what the module holds; it stays registered.</summary>
    public void ReleaseData()
    {
        if (state == EnumObjectState.Disabled || !HasRegistered) return;
        heard.Clear();
        OnRelease();
    }

    public virtual void OnStateChange(EnumObjectState newState, EnumObjectState oldState) { }
    protected virtual void OnLoad() { }
    protected virtual void OnRelease() { }
    public virtual object? GetValue(string Key) => null;
    public virtual bool SetValue(string Key, object? Value) => false;
    public virtual bool Hello(string Command, object? Content) => false;

    /// <summary>Lights or clears the module's red points after a change of its data.</summary>
    public virtual void CheckRedPoint() { }

    protected static void Send(PacketDistributed request) => NetManager.Instance.Send(request);

    /// <summary>Hears a notification until the module is released.</summary>
    protected void Listen(string name, ControllerHandler handler) => heard.Add(name, handler);

    /// <summary>Tells whoever listens what has changed, with this module as the sender.</summary>
    protected void Tell(string name, object? content = null) => MessageController.Instance.SendNotification(name, this, content);

    /// <summary>The same without a sender.</summary>
    protected static void Post(string name, object? content = null) => MessageController.Instance.SendNotification(name, null, content);
}
