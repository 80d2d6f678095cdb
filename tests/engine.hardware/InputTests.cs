/*
 * Sends input to a real window and checks what Input reports, frame by frame. It comes in two
 * ways: TestGame.Hand gives commands to a mouse and keyboard outside the program, while Touch and
 * Click push SDL events straight into the queue. The tests then let frames pass, a fixed number
 * with Frames.Run or as many as a condition needs with Frames.Until, so that the engine can take
 * the events in. One test instead starts the program as a process that can get no window, and
 * reads what it says.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using SDL;

namespace Tests.Window;

/// <summary>Mouse and keyboard as the window system sends them.</summary>
[Trait("needs", "window")]
public class InputTests
{
    [Fact]
    public void Pointer_keys_and_typed_signs_arrive_and_the_window_may_be_resized()
    {
        if (!OperatingSystem.IsLinux()) Assert.Skip("Only there is a hand for the mouse.");
        using var window = new TestWindow(800, 450, touchable: true);
        Runtime.Frame(.01f);
        // Puts the window's corner at the screen's origin, so that the places given to mousemove
        // are also places in the window, and gives it the keyboard.
        TestGame.Hand("search --name ^test$ windowmove --sync 0 0 windowfocus --sync");
        TestGame.Hand("mousemove 100 50 mousedown 1");
        Frames.Until(() => Input.PrimaryPressed);
        // The mouse counts y from the top and Input from the bottom: 450 - 50 = 400.
        Assert.Equal(new Vector2(100, 400), Input.Pointer);
        Assert.Single(Input.Touches);
        TestGame.Hand("mouseup 1 click 4");
        float wheel = 0;
        // The wheel's turn does not stay in Input, so it is summed up while waiting.
        Frames.Until(() => (wheel += Input.Wheel) > 0 && !Input.Primary);
        Frames.Run(2);
        Assert.Equal(0, Input.Wheel);

        TestGame.Hand("mousemove 200 60 click 1 mousemove 300 70 click 1 mousemove 400 80");     // all before the window looks again
        foreach (var place in (Vector2[])[new(200, 390), new(300, 380)])
        {
            // Both clicks were queued together, yet each must show as a press in one frame and a
            // release in the next, with the pointer kept at the click's own place. The later moves
            // may not overtake them.
            Frames.Until(() => Input.PrimaryPressed);
            Assert.Equal(place, Input.Pointer);
            Frames.Run(1);
            Assert.True(Input.PrimaryReleased);
            Assert.Equal(place, Input.Pointer);
        }
        Frames.Until(() => Input.Pointer == new Vector2(400, 370));

        TestGame.Hand("mousedown 1 mousemove 500 90 mouseup 1");
        // A press, a move and a release in one batch spread over three frames, or the drag between
        // them would be lost.
        Frames.Until(() => Input.PrimaryPressed);
        Frames.Run(1);
        Assert.Equal((new Vector2(500, 360), true), (Input.Pointer, Input.Primary));
        Frames.Run(1);
        Assert.True(Input.PrimaryReleased);

        window.Devices.Input.Writing = new(new(20, 30), 15);
        TestGame.Hand("key --delay 0 h i BackSpace o Return");
        // Signs may share a frame, but keys that act on the text keep their place among them:
        // "hi", then Backspace, then "o", then Enter. In a single frame nobody could tell which
        // sign the Backspace is to delete.
        Frames.Until(() => Input.Typed != "");
        Assert.Equal(("hi", false), (Input.Typed, Input.Struck(Key.Backspace)));
        Frames.Run(1);
        Assert.Equal(("", true), (Input.Typed, Input.Struck(Key.Backspace)));
        Frames.Run(1);
        Assert.Equal(("o", false), (Input.Typed, Input.Pressed(Key.Enter)));
        Frames.Run(1);
        Assert.True(Input.Pressed(Key.Enter));
        TestGame.Hand("key --delay 0 v ctrl+a");
        Frames.Until(() => Input.Typed == "v");
        Assert.False(Input.Held(Key.Control));      // or it would be pasted
        Frames.Until(() => Input.Held(Key.Control) && Input.Pressed(Key.A));
        TestGame.Hand("key --delay 0 ctrl+a C");
        Frames.Until(() => Input.Typed == "C");
        Assert.False(Input.Held(Key.Control));      // or it would be copied
        foreach (char sign in "aé灯火") Assert.Contains(sign, Typed(sign));
        TestGame.Hand("keydown Left");
        Frames.Until(() => Input.Pressed(Key.Left));
        // No further command is sent, so this waits for the held key's repeat, which sets Struck
        // but not Pressed.
        Frames.Until(() => Input.Struck(Key.Left) && !Input.Pressed(Key.Left));
        TestGame.Hand("keyup Left key --delay 0 ctrl+v");
        Frames.Until(() => Input.Pressed(Key.V));

        for (int i = 0; i < 2; i++) window.Devices.Input.Writing = null;
        Assert.True(IsHeard());         // so is the rest of a word that was left
        Frames.Until(() => !IsHeard());

        static unsafe bool IsHeard() => SDL3.SDL_TextInputActive(SDL3.SDL_GetKeyboardFocus());

        window.Devices.Screen.Clipboard = "路";
        Assert.Equal("路", window.Devices.Screen.Clipboard);
        window.Devices.Screen.SetSize(900, 600);
        // The new size comes into force only after some frames, so the picture has to wait for it.
        Frames.Until(() => window.Devices.Screen.Height == 600);
        using var picture = window.Picture();
        Assert.Equal((900, 600), (picture.Width, picture.Height));
    }

    [Fact]
    public void Fingers_are_told_apart_and_the_first_leads_the_pointer()
    {
        using var window = new TestWindow(800, 400, touchable: true);
        Runtime.Frame(.01f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 7, .25f, .5f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 8, .5f, .25f);
        Frames.Run(2);
        // SDL places fingers in parts of the window from its top left: (.5, .25) of 800 by 400
        // becomes (400, 400 - 100 = 300).
        Assert.Equal([new(7, new(200, 200)), new(8, new(400, 300))], Input.Touches);
        Touch(SDL_EventType.SDL_EVENT_FINGER_MOTION, 7, .5f, .5f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_UP, 8, .5f, .25f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_UP, 7, .5f, .5f);
        Frames.Run(1);
        // Both fingers were lifted in the same batch, but the move must be seen first, so two
        // touches still count in this frame.
        Assert.Equal((new Vector2(400, 200), 2), (Input.Pointer, Input.Touches.Count));
        Frames.Run(2);
        Assert.Equal((true, 0), (Input.PrimaryReleased, Input.Touches.Count));
    }

    [Theory]
    [InlineData("DISPLAY", ":999"), InlineData("LIBGL_ALWAYS_INDIRECT", "1")]
    public async Task Who_gets_no_window_reads_what_it_needs(string setting, string value)
    {
        if (!OperatingSystem.IsLinux()) Assert.Skip("Only there can the screen be taken away.");
        using var folder = new TempFolder();
        string[] arguments = [typeof(InputTests).Assembly.Location, "--show", "ShopUI", Path.Combine(folder.Path, "shop.png")];
        using var game = Process.Start(new ProcessStartInfo("dotnet", arguments)
        {
            Environment = { [setting] = value }, RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        // Begun before the errors are awaited: a child whose output nobody reads can fill the pipe
        // and block, and then its errors would not end either.
        var said = game.StandardOutput.ReadToEndAsync();
        Assert.Contains("The game needs a screen and OpenGL 3.3", await game.StandardError.ReadToEndAsync() + await said);
    }

    [Fact]
    public void A_hand_that_is_quicker_than_the_frames_is_soon_heard_again()
    {
        using var window = new TestWindow(800, 400, touchable: true);
        Runtime.Frame(.01f);
        // A click takes a frame down and a frame up, so a hundred would need about 200 frames.
        // Reaching x = 400 within 12 means that clicks two seconds old are not played out one by
        // one.
        for (int click = 0; click < 100; click++) Click(x: 200, secondsAgo: 2);
        Click(x: 400, secondsAgo: 0);
        Frames.Run(12);
        Assert.Equal((400, false), (Input.Pointer.X, Input.Primary));
    }

    [Fact]
    public unsafe void A_key_counts_from_when_it_was_struck_however_late_the_frame()
    {
        using var window = new TestWindow(800, 400, touchable: true);
        Runtime.Frame(.01f);
        var stroke = new SDL_Event
        {
            key = new()
            {
                type = SDL_EventType.SDL_EVENT_KEY_DOWN, timestamp = SDL3.SDL_GetTicksNS(),
                scancode = SDL_Scancode.SDL_SCANCODE_ESCAPE, down = true,
            },
        };
        SDL3.SDL_PushEvent(&stroke);
        Thread.Sleep(200);
        Frames.Until(() => Input.Pressed(Key.Escape));
        // The stroke is at least .2 seconds old when a frame sees it. Were HandTime taken from the
        // frame instead of the event's timestamp, the difference would be near zero.
        Assert.InRange(Clock.RealTime - Input.HandTime, .2, 2);
    }

    static unsafe void Click(float x, ulong secondsAgo)
    {
        foreach (bool down in (bool[])[true, false])
        {
            var what = down ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP;
            // SDL counts nanoseconds from its own start, so two seconds ago may lie before zero;
            // unchecked lets the unsigned subtraction wrap round instead of throwing.
            ulong at = unchecked(SDL3.SDL_GetTicksNS() - secondsAgo * 1_000_000_000);
            var news = new SDL_Event { button = new() { type = what, timestamp = at, button = 1, down = down, x = x, y = 100 } };
            SDL3.SDL_PushEvent(&news);
        }
    }

    static unsafe void Touch(SDL_EventType what, ulong finger, float x, float y)
    {
        var news = new SDL_Event { tfinger = new() { type = what, fingerID = (SDL_FingerID)finger, x = x, y = y } };
        SDL3.SDL_PushEvent(&news);
    }

    /// <summary>
    /// The hand lends a key to a new sign only while it types; a busy machine that looks later finds no sign on it.
    /// Held for long, a sign repeats, even into the next one's time.
    /// </summary>
    static string Typed(char sign)
    {
        string typed = "";
        for (int delay = 60; !typed.Contains(sign) && delay < 5000; delay *= 2)
        {
            using var hand = Process.Start("xdotool", $"key --delay {delay} U{(int)sign:X4}");
            // Collects inside the condition, since Typed holds only one frame's signs. The null
            // test is true whatever was typed, so HasExited alone ends the wait.
            Frames.Until(() => (typed += Input.Typed) is not null && hand.HasExited);
            Frames.Run(1);
            typed += Input.Typed;
        }
        return typed;
    }
}
