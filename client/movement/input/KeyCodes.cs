namespace Karvell.Common;

/// <summary>The numbers by which bindings name keys; letters and digits have those of their signs.</summary>
public static class KeyCodes
{
    public const short None = 0, Tab = 9, Escape = 27, Keypad0 = 256, KeypadMinus = 269, KeypadPlus = 270;
    /// <summary>The left ones; the right ones, one less, are the same keys to the engine.</summary>
    public const short Shift = 304, Control = 306, Alt = 308;

    public static Key KeyOf(short code) => code switch
    {
        >= (short)'0' and <= (short)'9' => Key.D0 + (code - '0'),
        >= (short)'a' and <= (short)'z' => Key.A + (code - 'a'),
        Tab => Key.Tab,
        Escape => Key.Escape,
        Keypad0 => Key.D0,
        KeypadMinus => Key.KpSubtract,
        KeypadPlus => Key.KpAdd,
        Shift or Shift - 1 => Key.Shift,
        Control or Control - 1 => Key.Control,
        Alt or Alt - 1 => Key.Alt,
        _ => Key.None,
    };
}
