using System.Numerics;

namespace Engine.UI;

/// <summary>
/// The root of the interface. Its space has the screen's centre at 0,0, y up, and at least 1334 x 750 units: a wider
/// window shows more at the sides, a narrower one more above and below.
/// </summary>
public sealed class UIRoot : Component
{
    public const float DesignWidth = 1334, DesignHeight = 750;

    IFocusTarget? writer;

    public static UIRoot? Current { get; private set; }

    public int PixelWidth => Math.Max(1, Runtime.Devices.Screen.Width);

    public int PixelHeight => Math.Max(1, Runtime.Devices.Screen.Height);

    /// <summary>The window is narrower than the design, so its width decides the scale.</summary>
    public bool FitsWidth => PixelWidth * DesignHeight < PixelHeight * DesignWidth;

    public float PixelsPerUnit => FitsWidth ? PixelWidth / DesignWidth : PixelHeight / DesignHeight;

    public float UnitsPerPixel => 1 / PixelsPerUnit;

    /// <summary>Units that the window shows from left to right.</summary>
    public float Width => PixelWidth * UnitsPerPixel;

    /// <summary>Units that the window shows from bottom to top.</summary>
    public float Height => PixelHeight * UnitsPerPixel;

    /// <summary>How much larger than the design a picture has to be to fill a window of any shape.</summary>
    public float Cover => Math.Max(Width / DesignWidth, Height / DesignHeight);

    /// <summary>
    /// Turns places of the window into places of the interface and back. Only the painter draws here, so it doesn't run.
    /// </summary>
    public Camera Camera { get; private set; } = null!;

    /// <summary>The camera that shows a layer: the interface's own for its layers, else the topmost of the world's.</summary>
    public static Camera? CameraOf(int layer)
    {
        if (Current is { } root && (root.Camera.Layers >> layer & 1) != 0) return root.Camera;
        return Stage.Cameras.LastOrDefault(c => c.Target is null && (c.Layers >> layer & 1) != 0);
    }

    /// <summary>The place in the interface of a point in pixels from the window's lower left corner.</summary>
    public Vector3 FromPixels(Vector2 pixels) => new((pixels - new Vector2(PixelWidth, PixelHeight) / 2) * UnitsPerPixel, 0);

    public Vector2 ToPixels(Vector3 point) => new Vector2(point.X, point.Y) * PixelsPerUnit + new Vector2(PixelWidth, PixelHeight) / 2;

    /// <summary>The place in the interface of a point that runs from 0,0 to 1,1 across the window.</summary>
    public Vector3 FromView(Vector2 part) => new((part.X - .5f) * Width, (part.Y - .5f) * Height, 0);

    protected override void OnWake()
    {
        Node.Need<Panel>();
        // far enough away for whatever screens put in front of each other
        var node = new Node("Camera", Node) { Tag = "GuiCamera", LocalPosition = new(0, 0, -10000) };
        Camera = node.Add<Camera>();
        Camera.Enabled = false;
        Camera.Orthographic = true;
        Camera.Near = 0;
        Camera.Far = 20000;
        Camera.Layers = Layers.Mask("UI", "UI_3D", "3DUI");
        (Camera.Size, Camera.Depth) = (Height / 2, 2);
    }

    protected override void OnEnabled()
    {
        Current = this;
        Sheet.Renew();
        Runtime.BeforeDrawing += Compose;
    }

    protected override void OnStep()
    {
        Camera.Size = Height / 2;
        Pointers.Step(this);
        Focus.Step();
        Fades.Step();
    }

    protected override void OnDisabled()
    {
        Runtime.BeforeDrawing -= Compose;
        if (Current == this) Current = null;
        Pointers.Forget();
        Focus.Forget();
        OpenLists.Forget();
        Fades.Finish();
    }

    void Compose()
    {
        Composer.Compose(this, Runtime.Canvas);
        var input = Runtime.Devices.Input;
        if (!ReferenceEquals(writer, Focus.Current)) input.Writing = null;      // a word half written isn't for the next field
        writer = Focus.Current;
        input.Writing = writer?.Caret is { } caret ? PlaceOf(caret) : null;
    }

    Caret PlaceOf(Widget caret)
    {
        var corners = caret.WorldCorners;
        var foot = ToPixels(corners[0]);
        return new(foot, ToPixels(corners[1]).Y - foot.Y);
    }
}
