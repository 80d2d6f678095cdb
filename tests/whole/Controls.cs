using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.Whole;

/// <summary>Something that takes a click, and the pixel at which it does.</summary>
public readonly record struct Target(Node Node, Vector2 Pixel)
{
    /// <summary>The same for all cells of a list; the main screen's buttons differ by their numbers alone.</summary>
    public string Kind => Node.GetAbove<MainUI>() is not null
        ? Node.Path
        : string.Concat(Node.Path.Where(sign => !char.IsAsciiDigit(sign)));
}

/// <summary>What a player's hand can do, knowing nothing but what is on the screen.</summary>
public sealed class Controls(TestGame game)
{
    public const float FrameSeconds = .05f;

    /// <summary>Everything that a click would reach now.</summary>
    public List<Target> Targets()
    {
        if (UIRoot.Current is not { } root) return [];
        var targets = new List<Target>();
        foreach (var box in root.Node.GetAllBelow<HitBox>())
        {
            var (middle, size) = box.Size == default && box.Node.Get<Widget>() is { } widget
                ? ((widget.Min + widget.Max) / 2, widget.Max - widget.Min) : (box.Centre, box.Size);
            var besideLinks = middle - size * .4f;
            var pixels = new[] { middle, besideLinks }.Select(place => root.ToPixels(box.Node.ToWorld(new(place, 0))));
            if (pixels.Where(pixel => IsInWindow(pixel) && Pointers.NodeAt(pixel) == box.Node).ToList() is [var free, ..])
                targets.Add(new(box.Node, free));
        }
        return targets;
    }

    public Vector2 Window => new(game.Screen.Width, game.Screen.Height);

    /// <param name="looks">He waits until he can have seen what he clicks.</param>
    public void Click(Vector2 pixel, bool looks = true)
    {
        while (looks && Pointers.NodeAt(pixel) is { } node && Intent.IsUnseen(node)) Wait(1);
        game.DragMouse(pixel, Vector2.Zero, frames: 0, FrameSeconds);
    }

    public void Type(string text)
    {
        game.Mouse.Next.Typed = text;
        Wait(1);
    }

    public void Wait(int frames)
    {
        SystemSettingManager.Instance.StayAwake();
        game.Frames(frames, FrameSeconds);
    }

    bool IsInWindow(Vector2 pixel) => pixel.X > 0 && pixel.Y > 0 && pixel.X < Window.X && pixel.Y < Window.Y;
}
