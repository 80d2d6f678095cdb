/*
 * Starts the engine with a scripted mouse and a headless screen, and gives interface tests a root
 * node to build under. xUnit makes a new instance for each test, so the constructor runs anew
 * before each one, while Runtime and the default atlas are static and outlive it. Nothing moves by
 * itself: the helpers set the mouse's next state and then run a frame in which the interface can
 * react.
 */
using System.Numerics;
using Engine;
using Engine.UI;
using SkiaSharp;

namespace Tests.EngineRoom.UI;

/// <summary>A headless window with an interface in it, and a hand on its mouse.</summary>
public abstract class UITest
{
    protected readonly ScriptedInput Mouse = new();
    protected readonly HeadlessScreen Screen = new();
    protected readonly UIRoot Root;

    protected UITest()
    {
        Runtime.Start(new Devices { Input = Mouse, Screen = Screen });
        Screen.SetSize(1334, 750);      // a unit is a pixel
        // The static atlas may still hold the last test's pictures, so it is emptied before the
        // three names are added again.
        Atlas.Default.DestroyNow();
        foreach (string name in new[] { "plate", "plate_hover", "icon" })
            Atlas.Default.Add(new SpriteImage(name, new(64), name == "icon"
                ? default
                : new Vector4(8), static canvas => canvas.Clear(SKColors.White)));
        Root = new Node("UIRoot").Add<UIRoot>();
    }

    protected static Canvas Canvas => Runtime.Canvas;

    /// <summary>
    /// The name is only the node's; the picture is "icon" even for a sprite named "plate". The
    /// position is relative to the parent, or to the root without one.
    /// </summary>
    protected Sprite Sprite(string name, float x = 0, float y = 0, float width = 100, float height = 100,
        Node? parent = null, int depth = 0)
    {
        var sprite = (parent ?? Root.Node).AddChild(name).Add<Sprite>();
        (sprite.SpriteName, sprite.Size, sprite.Depth) = ("icon", new(width, height), depth);
        sprite.Node.LocalPosition = new(x, y, 0);
        return sprite;
    }

    protected static void Frame(int count = 1, float seconds = .02f)
    {
        for (int i = 0; i < count; i++) Runtime.Frame(seconds);
    }

    protected void MoveTo(float x, float y)
    {
        Mouse.Next.Pointer = Root.ToPixels(new(x, y, 0));
        Frame();
    }

    /// <summary>
    /// The pointer arrives one frame before the button goes down, and the button stays down until
    /// Release. A click therefore takes three frames, .06 s.
    /// </summary>
    protected void Press(float x, float y)
    {
        MoveTo(x, y);
        Mouse.Next.Primary = true;
        Frame();
    }

    protected void Release()
    {
        Mouse.Next.Primary = false;
        Frame();
    }

    protected void Click(float x, float y)
    {
        Press(x, y);
        Release();
    }
}
