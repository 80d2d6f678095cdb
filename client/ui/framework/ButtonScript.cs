using Engine.UI;

/// <summary>
/// Tells the handlers of a screen what the pointer does to a node. <see cref="UIExtraManager"/> adds it with the first
/// handler. A button with an id can be found by its sign, as the novice guide does.
/// </summary>
public sealed class ButtonScript : Component, IPointerTarget
{
    /// <summary>How long one holds the button for a long press.</summary>
    public const float LongPressSeconds = 1;

    readonly ButtonHandler?[] handlers = new ButtonHandler?[(int)EnumButtonEvent.ContextClick];
    Timer? longPress;

    /// <summary>Called by clicks that have a handler, and by presses and releases that have one.</summary>
    public Action? onClickAction { get; set; }

    public Action? onLongPressAction { get; set; }

    /// <summary>Called when the button is let go.</summary>
    public Action? onClickUpAction { get; set; }

    public bool isPress { get; private set; }

    /// <summary>When the button was last pressed, in real seconds since the start; likewise the last release.</summary>
    public float pressTime { get; private set; }

    public float releaseTime { get; private set; }

    public string buttonId { get; private set; } = "";

    /// <summary>The id, or "id|sign".</summary>
    public string buttonSign { get; private set; } = "";

    /// <summary>Replaces the event's handler. There is none for <see cref="EnumButtonEvent.ContextClick"/>.</summary>
    public void SetButtonScriptHandler(EnumButtonEvent buttonEvent, OnTouchButtonHandler? handler, object? param1, object? param2)
    {
        if ((uint)buttonEvent < handlers.Length) (handlers[(int)buttonEvent] ??= new()).SetHander(handler, param1, param2);
    }

    public void SetButtonId(string? id)
    {
        buttonSign = buttonId = id ?? "";
        Screens.AddButtonScript(this);
    }

    public void SetButtonSign(string sign) => buttonSign = $"{buttonId}|{sign}";

    public bool IsMatching(string s) => buttonSign == s;

    public void RemoveHandler(EnumButtonEvent buttonEvent) => handlers[(int)buttonEvent]?.DestroyHandler();

    public void RemoveAllHandler()
    {
        foreach (var handler in handlers) handler?.DestroyHandler();
    }

    public void OnClick()
    {
        if (Node.Get<Toggle>() is { } toggle) Tell(toggle.Value ? EnumButtonEvent.CheckOn : EnumButtonEvent.CheckOff);
        if (handlers[(int)EnumButtonEvent.OnClick] is null) return;
        onClickAction?.Invoke();
        Tell(EnumButtonEvent.OnClick);
    }

    public void OnDoubleClick() => Tell(EnumButtonEvent.OnDoubleClick);

    public void OnDrag(Vector2 delta)
    {
        if (handlers[(int)EnumButtonEvent.OnDrag] is not null) Tell(EnumButtonEvent.OnDrag, delta);
    }

    public void OnDrop(Node dropped) => Tell(EnumButtonEvent.OnDrop, dropped);

    public void OnPress(bool pressed)
    {
        isPress = pressed;
        if (handlers[(int)EnumButtonEvent.OnPress] is not null)
        {
            Tell(EnumButtonEvent.OnPress, pressed);
            onClickAction?.Invoke();
        }
        bool wasHeld = longPress is { Running: true };
        longPress?.Cancel();
        if (pressed)
        {
            pressTime = (float)Clock.RealTime;
            longPress = After(LongPressSeconds, () => { if (Pointers.Holds(Node)) LongPress(); });
            Tell(EnumButtonEvent.TouchDown);
            return;
        }
        releaseTime = (float)Clock.RealTime;
        if (wasHeld && releaseTime - pressTime >= LongPressSeconds) LongPress();       // a slow frame has heard of its end first
        Tell(EnumButtonEvent.TouchUp);
        onClickUpAction?.Invoke();
    }

    protected override void OnStart()
    {
        if (Node.Get<HitBox>() is null) Log.Error($"{Node.Path} can't be clicked: it has handlers, but no HitBox.");
    }

    protected override void OnDestroyed()
    {
        RemoveAllHandler();
        Screens?.RemoveButtonScript(this);
    }

    void LongPress()
    {
        if (handlers[(int)EnumButtonEvent.OnLongPress] is null) return;
        Tell(EnumButtonEvent.OnLongPress);
        onLongPressAction?.Invoke();
    }

    void Tell(EnumButtonEvent buttonEvent, object? args = null) => handlers[(int)buttonEvent]?.HandlerCallback(this, args);
}
