namespace Karvell.Common;

/// <summary>One binding: a key with its modifiers, and who hears of it.</summary>
public sealed class CustomEvent
{
    public delegate void CustomEventHandle(ECustomEvent cEvent);

    public enum EKeyState { State_Down = 1, State_Up }

    /// <summary>Numbers of <see cref="KeyCodes"/>.</summary>
    public readonly record struct SCustom(short Key, short Ctrl, short Alt, short Shift);

    CustomEventHandle? OnCustomStartEvent, OnCustomMoveEvent, OnCustomEndEvent, OnCustomDownEvent;

    public ECustomEvent EventID { get; private set; } = ECustomEvent.Count;
    public SCustom CustomCode { get; private set; }
    public EKeyState KeyState { get; private set; } = EKeyState.State_Up;

    bool Moves => EventID is >= ECustomEvent.MoveUp and <= ECustomEvent.MoveRight;

    public void SetCustomEvent(ECustomEvent id, CustomEventHandle? down) => (EventID, OnCustomDownEvent) = (id, down);

    public void SetCustomMoveEvent(ECustomEvent id, CustomEventHandle? start, CustomEventHandle? move, CustomEventHandle? end)
    {
        EventID = id;
        OnCustomStartEvent = start;
        OnCustomMoveEvent = move;
        OnCustomEndEvent = end;
    }

    public void SetCustomKey(short ctrl, short alt, short shift, short key) => CustomCode = new(key, ctrl, alt, shift);

    /// <summary>Looks at the key, given the modifiers that are held; those don't count for walking.</summary>
    public void KeysDown(short ctrl, short alt, short shift)
    {
        var key = KeyCodes.KeyOf(CustomCode.Key);
        if (!Moves)
        {
            if (Input.Pressed(key) && CustomCode == new SCustom(CustomCode.Key, ctrl, alt, shift)) OnCustomDownEvent?.Invoke(EventID);
        }
        else if (Input.Held(key))
        {
            if (KeyState == EKeyState.State_Up) OnCustomStartEvent?.Invoke(EventID);
            KeyState = EKeyState.State_Down;
            OnCustomMoveEvent?.Invoke(EventID);     // in the first frame too: the figure answers at once
        }
        else Release();
    }

    public void Release()
    {
        if (KeyState == EKeyState.State_Up) return;
        KeyState = EKeyState.State_Up;
        OnCustomEndEvent?.Invoke(EventID);
    }
}
