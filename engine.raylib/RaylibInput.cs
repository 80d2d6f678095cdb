using System.Numerics;
using System.Text;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>Mouse, keys and touches of the window.</summary>
public sealed class RaylibInput(RaylibScreen screen) : IInputDevice
{
    static readonly (KeyboardKey Code, Key Key)[] keys = MakeKeys();

    readonly StringBuilder typed = new();
    readonly QuickClicks clicks = new();
    int missed;         // clicks that the window's state didn't show
    bool down;

    public void Read(InputState state)
    {
        state.Pointer = Place(GetMousePosition());
        state.Primary = down = ReadPrimary();
        state.Secondary = IsMouseButtonDown(MouseButton.Right);
        state.Middle = IsMouseButtonDown(MouseButton.Middle);
        state.Wheel = GetMouseWheelMove();
        ReadKeys(state);
        for (int i = 0; i < GetTouchPointCount(); i++) state.Touches.Add(new(GetTouchPointId(i), Place(GetTouchPosition(i))));
        state.Typed = ReadTyped();
    }

    /// <summary>Gives a click that came and went between two frames a frame of its own, the next one in which the button is up.</summary>
    bool ReadPrimary()
    {
        int pressed = clicks.Count();
        if (IsMouseButtonDown(MouseButton.Left))
        {
            missed = 0;
            return true;
        }
        bool late = missed > 0 && !down;
        if (late) missed--;
        if (IsCursorOnScreen()) missed += pressed;
        return late;
    }

    Vector2 Place(Vector2 fromTop) => new(fromTop.X * RaylibScreen.PixelsPerUnit, screen.Height - fromTop.Y * RaylibScreen.PixelsPerUnit);

    static void ReadKeys(InputState state)
    {
        foreach (var (code, key) in keys)
        {
            if (IsKeyDown(code)) state.Keys.Add(key);
            if (IsKeyPressedRepeat(code)) state.Repeated.Add(key);
        }
        // A key that went down and up within one frame is held for this frame; one that went up and down was struck again.
        for (int code = GetKeyPressed(); code != 0; code = GetKeyPressed())
        {
            foreach (var (known, key) in keys)
            {
                if ((int)known != code) continue;
                state.Keys.Add(key);
                state.Repeated.Add(key);
            }
        }
    }

    string ReadTyped()
    {
        int sign = GetCharPressed();
        if (sign == 0) return "";
        typed.Clear();
        for (; sign != 0; sign = GetCharPressed())
            if (Rune.IsValid(sign)) typed.Append(new Rune(sign).ToString());
        return typed.ToString();
    }

    static (KeyboardKey, Key)[] MakeKeys()
    {
        var found = new List<(KeyboardKey, Key)>
        {
            (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.RightShift, Key.Shift),
            (KeyboardKey.LeftControl, Key.Control), (KeyboardKey.RightControl, Key.Control),
            (KeyboardKey.LeftAlt, Key.Alt), (KeyboardKey.RightAlt, Key.Alt),
            (KeyboardKey.LeftSuper, Key.Command), (KeyboardKey.RightSuper, Key.Command),
            (KeyboardKey.KpEnter, Key.Enter), (KeyboardKey.Equal, Key.Equals), (KeyboardKey.Apostrophe, Key.Quote),
            (KeyboardKey.Grave, Key.Backquote), (KeyboardKey.LeftBracket, Key.OpenBracket), (KeyboardKey.RightBracket, Key.CloseBracket),
        };
        for (int i = 0; i < 10; i++)
        {
            found.Add((KeyboardKey.Zero + i, Key.D0 + i));
            found.Add((KeyboardKey.Kp0 + i, Key.D0 + i));
        }
        foreach (var key in Enum.GetValues<Key>())      // the rest bears the same names
            if (key != Key.None && Enum.TryParse<KeyboardKey>(key.ToString(), out var code) && Enum.IsDefined(code)) found.Add((code, key));
        return [.. found];
    }
}
