using System.Numerics;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Engine.Hardware;

/// <summary>
/// Mouse, keys and fingers. A slow frame may be told of much at once: it takes one click, or one stroke of a key that does something,
/// or all that was written up to there, and leaves the rest to the next frames. So nothing gets lost or changes its order or place.
/// What is dragged gets there before it is let go.
/// </summary>
public sealed unsafe class WindowInput(GameWindow window) : IInputDevice
{
    public const uint FirstEvent = (uint)SDL_EventType.SDL_EVENT_KEY_DOWN, LastEvent = (uint)SDL_EventType.SDL_EVENT_FINGER_CANCELED;

    enum Deed { None, Writing, Stroke, Click }

    static readonly Dictionary<SDL_Scancode, Key> keys = MakeKeys();

    readonly HashSet<SDL_Scancode> held = [];
    readonly HashSet<SDLButton> buttons = [];
    readonly List<(SDL_FingerID Id, Vector2 Place)> fingers = [];
    readonly StringBuilder typed = new();
    Vector2 pointer;
    string composed = "";
    Deed deed;
    bool dragged;

    public Caret? Writing
    {
        get;
        set
        {
            if (value is null) composed = "";       // the system drops it without a word
            window.Write(field = value);
        }
    }

    public void Read(InputState state)
    {
        (deed, dragged) = (Deed.None, false);
        typed.Clear();
        SDL_Event next;
        while (SDL_PeepEvents(&next, 1, SDL_EventAction.SDL_PEEKEVENT, FirstEvent, LastEvent) > 0 && Take(next, state))
            SDL_PeepEvents(&next, 1, SDL_EventAction.SDL_GETEVENT, FirstEvent, LastEvent);
        foreach (var code in held) if (keys.TryGetValue(code, out var key)) state.Keys.Add(key);
        state.Keys.UnionWith(state.Repeated);       // also those that went down and up within the frame
        foreach (var (id, place) in fingers) state.Touches.Add(new((int)id, place));
        state.Pointer = pointer;
        state.Primary = buttons.Contains(SDLButton.SDL_BUTTON_LEFT) || fingers.Count > 0;
        state.Secondary = buttons.Contains(SDLButton.SDL_BUTTON_RIGHT);
        state.Middle = buttons.Contains(SDLButton.SDL_BUTTON_MIDDLE);
        state.Typed = typed.Length == 0 ? "" : typed.ToString();
        if (!window.HasKeyboard) composed = "";
        state.Composed = composed;
    }

    /// <summary>False when it has to wait for the next frame.</summary>
    bool Take(in SDL_Event what, InputState state)
    {
        switch (what.Type)
        {
            case SDL_EventType.SDL_EVENT_KEY_DOWN: return Press(what.key, state);
            case SDL_EventType.SDL_EVENT_KEY_UP:
                if (deed >= Deed.Stroke) return false;      // it may have been held for that
                held.Remove(what.key.scancode);
                return true;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                if (!Begin(Deed.Writing)) return false;
                typed.Append(what.text.GetText());
                return true;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                composed = what.edit.GetText() ?? "";
                return true;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                if (!Point(what.motion.x, what.motion.y)) return false;
                dragged |= buttons.Count > 0;
                return true;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                if (!Point(what.wheel.mouse_x, what.wheel.mouse_y)) return false;
                state.Wheel += what.wheel.y;
                return true;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                if (!IsOvertaken(what.button.timestamp) && !Begin(Deed.Click)) return false;
                pointer = window.ToPixels(what.button.x, what.button.y);
                state.Waited = Since(what.button.timestamp);
                if (what.button.down) buttons.Add(what.button.Button);
                else buttons.Remove(what.button.Button);
                return true;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                if (!Begin(Deed.Click)) return false;
                Touch(what.tfinger, down: what.Type == SDL_EventType.SDL_EVENT_FINGER_DOWN);
                state.Waited = Since(what.tfinger.timestamp);
                return true;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                if (deed == Deed.Click) return false;
                Touch(what.tfinger, down: true);
                dragged = true;
                return true;
            default: return true;
        }
    }

    bool Press(in SDL_KeyboardEvent what, InputState state)
    {
        if (composed != "") return true;        // it is the input method's, which some systems leave unsaid
        if (!keys.TryGetValue(what.scancode, out var key)) return true;
        bool orders = (what.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
        bool modifies = key is >= Key.Shift and <= Key.Command;
        bool writes = !orders && key is < Key.Escape or Key.Space or Key.Shift or > Key.F12;
        if (!what.repeat || !state.Repeated.Contains(key))
        {
            if (deed > (writes ? Deed.Writing : Deed.None)) return false;
            if (!writes && !modifies) (deed, state.Waited) = (Deed.Stroke, Since(what.timestamp));
            state.Repeated.Add(key);
        }
        held.Add(what.scancode);
        return true;
    }

    /// <summary>
    /// A hand that stays quicker than the frames would be heard minutes later, and so would the key by which he steps aside: of its clicks
    /// only the last ones count.
    /// </summary>
    static bool IsOvertaken(ulong stamp)
    {
        const int many = 8;
        const float seconds = 1;        // of the 2.6 for which a boss marks the ground
        return Since(stamp) > seconds && SDL_PeepEvents(null, 0, SDL_EventAction.SDL_PEEKEVENT,
            (uint)SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, (uint)SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP) > many;
    }

    static float Since(ulong stamp) => Math.Max(0, (long)(SDL_GetTicksNS() - stamp) / 1e9f);

    /// <summary>Whether this frame still has room for it.</summary>
    bool Begin(Deed next)
    {
        if (deed != Deed.None && (deed, next) != (Deed.Writing, Deed.Writing) || dragged && next == Deed.Click) return false;
        deed = next;
        return true;
    }

    bool Point(float x, float y)
    {
        if (deed == Deed.Click) return false;
        pointer = window.ToPixels(x, y);
        return true;
    }

    /// <summary>The first finger also leads the pointer.</summary>
    void Touch(in SDL_TouchFingerEvent what, bool down)
    {
        var id = what.fingerID;
        var place = new Vector2(what.x * window.Width, (1 - what.y) * window.Height);
        int index = fingers.FindIndex(finger => finger.Id == id);
        if (index <= 0) pointer = place;
        if (!down) fingers.RemoveAll(finger => finger.Id == id);
        else if (index < 0) fingers.Add((id, place));
        else fingers[index] = (id, place);
    }

    /// <summary>Keys by their place, so that one walks with the same fingers on every keyboard.</summary>
    static Dictionary<SDL_Scancode, Key> MakeKeys()
    {
        var found = new Dictionary<SDL_Scancode, Key>
        {
            [SDL_Scancode.SDL_SCANCODE_LSHIFT] = Key.Shift, [SDL_Scancode.SDL_SCANCODE_RSHIFT] = Key.Shift,
            [SDL_Scancode.SDL_SCANCODE_LCTRL] = Key.Control, [SDL_Scancode.SDL_SCANCODE_RCTRL] = Key.Control,
            [SDL_Scancode.SDL_SCANCODE_LALT] = Key.Alt, [SDL_Scancode.SDL_SCANCODE_RALT] = Key.Alt,
            [SDL_Scancode.SDL_SCANCODE_LGUI] = Key.Command, [SDL_Scancode.SDL_SCANCODE_RGUI] = Key.Command,
            [SDL_Scancode.SDL_SCANCODE_RETURN] = Key.Enter, [SDL_Scancode.SDL_SCANCODE_KP_ENTER] = Key.Enter,
            [SDL_Scancode.SDL_SCANCODE_APOSTROPHE] = Key.Quote, [SDL_Scancode.SDL_SCANCODE_GRAVE] = Key.Backquote,
            [SDL_Scancode.SDL_SCANCODE_LEFTBRACKET] = Key.OpenBracket, [SDL_Scancode.SDL_SCANCODE_RIGHTBRACKET] = Key.CloseBracket,
            [SDL_Scancode.SDL_SCANCODE_KP_PLUS] = Key.KpAdd, [SDL_Scancode.SDL_SCANCODE_KP_MINUS] = Key.KpSubtract,
            [SDL_Scancode.SDL_SCANCODE_0] = Key.D0, [SDL_Scancode.SDL_SCANCODE_KP_0] = Key.D0,
        };
        for (int i = 0; i < 9; i++)
            found[SDL_Scancode.SDL_SCANCODE_1 + i] = found[SDL_Scancode.SDL_SCANCODE_KP_1 + i] = Key.D1 + i;
        foreach (var key in Enum.GetValues<Key>())      // the rest bears the same names
            if (Enum.TryParse<SDL_Scancode>($"SDL_SCANCODE_{key}", ignoreCase: true, out var code)) found.TryAdd(code, key);
        return found;
    }
}
