using System.Numerics;

namespace Engine;

/// <summary>Keys by what they are called on a keyboard.</summary>
public enum Key
{
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    Escape, Enter, Tab, Space, Backspace, Delete, Insert, Home, End, PageUp, PageDown, Left, Right, Up, Down,
    Shift, Control, Alt, Command,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Minus, Equals, Comma, Period, Slash, Semicolon, Quote, Backquote, OpenBracket, CloseBracket, Backslash,
    KpAdd, KpSubtract,
}

/// <summary>One finger or the pressed mouse; positions are pixels from the window's lower left corner.</summary>
public readonly record struct Touch(int Finger, Vector2 Position);

/// <summary>What a device reports for one frame.</summary>
public sealed class InputState
{
    public Vector2 Pointer;
    public bool Primary, Secondary, Middle;
    public float Wheel;
    /// <summary>Seconds since the hand pressed or let go: when frames are slow, one click waits for the other.</summary>
    public float Waited;
    public readonly HashSet<Key> Keys = [];
    public readonly List<Touch> Touches = [];
    /// <summary>Text typed since the last frame, as the system composed it.</summary>
    public string Typed = "";
    /// <summary>What an input method is still making up, where the field has to show it. It takes no part in the text yet.</summary>
    public string Composed = "";
    /// <summary>Keys that were struck since the last frame, also if they are held and the system repeats them.</summary>
    public readonly List<Key> Repeated = [];
}

/// <summary>
/// What marks the place where the player writes: its lower end, in pixels from the window's lower left corner, and its height.
/// </summary>
public readonly record struct Caret(Vector2 Foot, float Height);

public interface IInputDevice
{
    /// <summary>
    /// Where the player writes, none while keys are only keys. Only there an input method takes them first, and shows its box.
    /// None, be it for a moment, also ends a word that is half written.
    /// </summary>
    Caret? Writing { get; set; }

    /// <summary>Fills in the state of this moment; the lists come in empty, and the wheel at rest.</summary>
    void Read(InputState state);
}

/// <summary>Input that a test sets.</summary>
public sealed class ScriptedInput : IInputDevice
{
    public Caret? Writing
    {
        get;
        set
        {
            if (value is null) Next.Composed = "";
            field = value;
        }
    }

    public InputState Next { get; } = new();

    public void Read(InputState state)
    {
        state.Pointer = Next.Pointer;
        state.Primary = Next.Primary;
        state.Secondary = Next.Secondary;
        state.Middle = Next.Middle;
        state.Wheel = Next.Wheel;
        state.Waited = Next.Waited;
        state.Typed = Next.Typed;
        state.Composed = Next.Composed;
        state.Keys.UnionWith(Next.Keys);
        state.Touches.AddRange(Next.Touches);
        state.Repeated.AddRange(Next.Repeated);
        (Next.Wheel, Next.Typed) = (0, "");
        Next.Repeated.Clear();
    }
}

/// <summary>Pointer, keys and touches of this frame. Positions are pixels from the window's lower left corner.</summary>
public static class Input
{
    static InputState now = new(), before = new();

    public static Vector2 Pointer => now.Pointer;
    public static Vector2 PointerMove => now.Pointer - before.Pointer;
    public static float Wheel => now.Wheel;

    /// <summary>When the hand did what this frame hears of, on the clock of <see cref="Clock.RealTime"/>.</summary>
    public static double HandTime => Clock.RealTime - now.Waited;

    public static string Typed => now.Typed;
    public static string Composed => now.Composed;

    public static bool Primary => now.Primary;
    public static bool PrimaryPressed => now.Primary && !before.Primary;
    public static bool PrimaryReleased => !now.Primary && before.Primary;
    public static bool Secondary => now.Secondary;
    public static bool SecondaryPressed => now.Secondary && !before.Secondary;
    public static bool SecondaryReleased => !now.Secondary && before.Secondary;

    public static bool HoldsAnything => now.Touches.Count > 0 || now.Keys.Count > 0 || now.Secondary || now.Middle;

    /// <summary>The player holds something down, or has moved the pointer or the wheel since the last frame.</summary>
    public static bool Busy => HoldsAnything || now.Wheel != 0 || PointerMove != default;

    public static bool Held(Key key) => now.Keys.Contains(key);
    public static bool Pressed(Key key) => now.Keys.Contains(key) && !before.Keys.Contains(key);

    /// <summary>Pressed in this frame, or held so long that the system repeats it: what a text field listens to.</summary>
    public static bool Struck(Key key) => Pressed(key) || now.Repeated.Contains(key);

    /// <summary>The keys struck since the last frame, in their order: a slow frame may hold a whole number.</summary>
    public static IEnumerable<Key> Strokes => now.Repeated.Concat(now.Keys.Except(before.Keys).Except(now.Repeated));

    /// <summary>The fingers on the screen; a pressed primary button counts as one where there is no touch screen.</summary>
    public static IReadOnlyList<Touch> Touches => now.Touches;

    internal static void Read(IInputDevice device)
    {
        (now, before) = (before, now);
        now.Keys.Clear();
        now.Touches.Clear();
        now.Repeated.Clear();
        (now.Wheel, now.Waited) = (0, 0);
        device.Read(now);
        if (now.Touches.Count == 0 && now.Primary) now.Touches.Add(new Touch(0, now.Pointer));
    }
}
