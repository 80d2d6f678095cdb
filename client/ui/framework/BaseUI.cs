using System.Collections;

/// <summary>
/// A screen. Its calls come in this order: OnAwake, SetUI with the parameters of the open call, OnLoad before its first
/// frame, OnLoadData a frame later, OnUpdate every frame from then on, OnRelease when it closes, OnDoDestroy when it is
/// gone. No override needs to call the base. The children that the class names with <see cref="ChildAttribute"/> are
/// there from OnAwake on, its parameters from SetUI on. Most screens are a <see cref="WindowUI"/>.
/// </summary>
public class BaseUI : Component
{
    public static readonly Vector3 HidePos = new(0, 15000, 0);
    public static readonly Vector3 ShowPos = Vector3.Zero;

    EnumObjectState state = EnumObjectState.Initial;
    EnumUIType uiType;
    bool isHide;
    object?[] parameters = [];
    protected string? data;

    /// <summary>Called with the screen, its new and its old state.</summary>
    public event StateChangedHandler? StateChanged;

    public EnumUIType UIType => uiType;

    bool IsClosed => Ending || Node.Ending;

    /// <summary>It has been closed for itself, not swept away with others.</summary>
    public bool IsDone { get; private set; }

    public EnumObjectState State
    {
        get => state;
        set
        {
            if (state == value) return;
            var old = state;
            state = value;
            StateChanged?.Invoke(this, value, old);
        }
    }

    /// <summary>The screen has come alive: its widgets can be looked up and its buttons wired.</summary>
    public virtual void OnLoad() => State = EnumObjectState.Loading;

    /// <summary>The screen closes, whoever closes it.</summary>
    public virtual void OnRelease() => State = EnumObjectState.None;

    /// <summary>Takes what the screen is opened for; each screen says which values it expects. Runs before <see cref="OnLoad"/>.</summary>
    public virtual void SetUI(object?[] uiParams) => State = EnumObjectState.Loading;

    public virtual void OnAwake() { }
    public virtual void OnLoadData() { }
    public virtual void OnUpdate(float deltaTime) { }
    public virtual void OnDoDestroy() { }

    /// <summary>A screen that covers the window has opened above this one: models and effects can rest.</summary>
    public virtual void OnHideFullScreenUI() { }

    public virtual void OnRestoreFullScreenUI() { }

    public void OnInit(EnumUIType uiType, string? text) => (this.uiType, data) = (uiType, text);

    /// <summary>Hands the parameters over. The data follow a frame later, also while the screen is inactive.</summary>
    public void SetUIWhenOpening(object?[]? uiParams)
    {
        parameters = uiParams ?? [];
        State = EnumObjectState.Loading;
        try { SetUI(parameters); }
        catch (Exception e) { Log.Error($"{GetType().Name} with its parameters: {e}"); }
        Game.Instance.StartRoutine(LoadData());
    }

    /// <summary>Has the screen closed, whichever way it was opened.</summary>
    public void Close()
    {
        IsDone = true;
        if (ReferenceEquals(UIControlCenter.UIPanelManager.GetTopUIObj(uiType), Node)) UIControlCenter.UIPanelManager.CloseTopUI(uiType);
        else if (ReferenceEquals(Screens.GetUIObject(uiType), Node)) Screens.CloseUI(uiType);
    }

    /// <summary>Ends the screen; the managers call this.</summary>
    public void Release()
    {
        bool wasSeen = State == EnumObjectState.Ready;
        State = EnumObjectState.Closing;
        BeforeRelease();
        if (wasSeen && Node.GetBelow<SubPanelScalEffect>() is { } window) window.LeaveBehind(Node);
        else Node.Destroy();
        try { OnRelease(); }
        catch (Exception e) { Log.Error($"{GetType().Name} while it closes: {e}"); }
        State = EnumObjectState.None;
    }

    public void HideFullScreenUI()
    {
        if (isHide) return;
        isHide = true;
        OnHideFullScreenUI();
    }

    public void RestoreFullScreenUI()
    {
        if (!isHide) return;
        isHide = false;
        OnRestoreFullScreenUI();
    }

    /// <summary>A parameter that the open call has to bring; without it the calling step ends with an error in the log.</summary>
    protected T Param<T>(int index) => TryParam(index, out T value) ? value : throw new ArgumentException(WrongParam<T>(index));

    /// <summary>A parameter that may be left out, null or empty; one of another type is an error in the log.</summary>
    protected T Param<T>(int index, T otherwise)
    {
        if (TryParam(index, out T value)) return value;
        if (parameters.ElementAtOrDefault(index) is not (null or "")) Log.Error(WrongParam<T>(index));
        return otherwise;
    }

    /// <summary>What a kind of screen does for all of its kind, just before <see cref="OnLoad"/>.</summary>
    private protected virtual void BeforeLoad() { }

    /// <summary>The same as it closes.</summary>
    private protected virtual void BeforeRelease() { }

    bool TryParam<T>(int index, out T value)
    {
        object? given = parameters.ElementAtOrDefault(index);
        if (given is string text && (typeof(T).IsEnum || typeof(T) == typeof(int)) && int.TryParse(text, out int written)) given = written;
        if (given is int number && typeof(T).IsEnum) given = Enum.ToObject(typeof(T), number);      // links in tables know only numbers
        value = given is T fitting ? fitting : default!;
        return given is T;
    }

    string WrongParam<T>(int index) =>
        $"{uiType} takes a {typeof(T).Name} as parameter {index}, "
        + $"but got {parameters.ElementAtOrDefault(index)?.GetType().Name ?? "none"}.";

    IEnumerator LoadData()
    {
        yield return null;
        if (State != EnumObjectState.Loading) yield break;
        OnLoadData();
        State = EnumObjectState.Ready;
    }

    protected sealed override void OnWake()
    {
        State = EnumObjectState.Initial;
        OnAwake();
    }

    protected sealed override void OnStart()
    {
        if (IsClosed) return;       // in the frame that opened it
        BeforeLoad();
        OnLoad();
        if (!IsClosed) Node.GetBelow<SubPanelScalEffect>()?.StartPlay();
    }

    protected sealed override void OnStep()
    {
        if (state == EnumObjectState.Ready) OnUpdate(Clock.Delta);
    }

    protected sealed override void OnDestroyed() => OnDoDestroy();
}
