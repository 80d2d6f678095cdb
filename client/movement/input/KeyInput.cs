using static Karvell.Common.ECustomEvent;

namespace Karvell.Common;

/// <summary>The keyboard: W, A, S and D walk. The other bindings have their keys, but nothing to do.</summary>
public sealed class KeyInput
{
    const float faster = .1f, slower = -1;

    readonly CustomEvent[] CustomEventArray = new CustomEvent[(int)Count];
    readonly MoveHandlers handlers;
    Vector3 DesiredDir;

    /// <summary>The modifiers that are held in this frame.</summary>
    short KeyCtrl, KeyShift, KeyAlt;

    public KeyInput(MoveHandlers handlers)
    {
        this.handlers = handlers;
        InitDefaultCustom();
    }

    /// <summary>Switching it off lets go of the keys.</summary>
    public bool active { get; set; } = true;

    /// <summary>Hears the keypad's plus and minus, for developers.</summary>
    public CustomManager.SpeedModiferHandle? OnSpeedModifer { get; set; }

    public void OnUpdate()
    {
        static short Held(short code) => Input.Held(KeyCodes.KeyOf(code)) ? code : KeyCodes.None;
        ResetDir();
        (KeyCtrl, KeyAlt, KeyShift) = (Held(KeyCodes.Control), Held(KeyCodes.Alt), Held(KeyCodes.Shift));
        foreach (var binding in CustomEventArray)
            if (active) binding.KeysDown(KeyCtrl, KeyAlt, KeyShift);
            else binding.Release();
    }

    public void SetCustomEvent(ECustomEvent id, CustomEvent.CustomEventHandle? down) => Renew(id)?.SetCustomEvent(id, down);

    public void SetCustomMoveEvent(
        ECustomEvent id, CustomEvent.CustomEventHandle? start, CustomEvent.CustomEventHandle? move, CustomEvent.CustomEventHandle? end) =>
        Renew(id)?.SetCustomMoveEvent(id, start, move, end);

    public void SetCustomKey(ECustomEvent id, short ctrl, short alt, short shift, short key) =>
        CustomEventArray.ElementAtOrDefault((int)id)?.SetCustomKey(ctrl, alt, shift, key);

    public bool IsMoveing() => Array.Exists(CustomEventArray, static binding => binding.KeyState == CustomEvent.EKeyState.State_Down);

    public void ResetDir() => DesiredDir = Vector3.Zero;

    CustomEvent? Renew(ECustomEvent id) => id is >= Zero and < Count ? CustomEventArray[(int)id] = new() : null;

    void InitDefaultCustom()
    {
        for (var digit = Zero; digit <= Nine; digit++) Bind(digit, '0' + (int)digit);
        Bind(UniqueZero, 'u');
        Bind(UniqueOne, 'x');
        Bind(UniqueTwo, 'y');
        Bind(UniqueThree, 'z');
        BindMove(MoveUp, 'w', Vector3.UnitZ);
        BindMove(MoveDown, 's', -Vector3.UnitZ);
        BindMove(MoveLeft, 'a', -Vector3.UnitX);
        BindMove(MoveRight, 'd', Vector3.UnitX);
        Bind(SpeedUp, KeyCodes.KeypadPlus, down: SpeedUpInput);
        Bind(SpeedDown, KeyCodes.KeypadMinus, down: SpeedDownInput);
        Bind(Escape, KeyCodes.Escape);
        Bind(LogShow, 'q', KeyCodes.Shift);
        Bind(PackShow, 'b', KeyCodes.Shift);
        Bind(RideMount, 'r');
        Bind(ShowEntity, KeyCodes.Keypad0);
        Bind(PickItem, 'f');
        Bind(TabKey, KeyCodes.Tab);
        Bind(TestKey, 't', KeyCodes.Shift);
        Bind(XPKey, 'x');
    }

    void Bind(ECustomEvent id, int key, short shift = KeyCodes.None, CustomEvent.CustomEventHandle? down = null)
    {
        SetCustomEvent(id, down);
        SetCustomKey(id, KeyCodes.None, KeyCodes.None, shift, (short)key);
    }

    void BindMove(ECustomEvent id, char key, Vector3 direction)
    {
        SetCustomMoveEvent(id, MoveStartInput, _ => MoveKeyDownInput(direction), MoveEndInput);
        SetCustomKey(id, KeyCodes.None, KeyCodes.None, KeyCodes.None, (short)key);
    }

    void MoveStartInput(ECustomEvent id)
    {
        if (!IsMoveing()) handlers.OnMoveStartHandler?.Invoke();
    }

    void MoveKeyDownInput(Vector3 direction)
    {
        DesiredDir += direction;
        handlers.OnMoveHandler?.Invoke(DesiredDir);
    }

    void MoveEndInput(ECustomEvent id)
    {
        if (!IsMoveing()) handlers.OnMoveEndHandler?.Invoke();
    }

    void SpeedUpInput(ECustomEvent id) => ChangeSpeed(faster);

    void SpeedDownInput(ECustomEvent id) => ChangeSpeed(slower);

    void ChangeSpeed(float change)
    {
        if (DeviceSettings.Current.Tools) OnSpeedModifer?.Invoke(change);
    }
}
