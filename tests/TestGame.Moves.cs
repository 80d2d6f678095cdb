using System.Numerics;
using Engine;

namespace Tests;

/// <summary>The hand that steers the player.</summary>
public sealed partial class TestGame
{
    /// <summary>Has the server put him somewhere in his scene, and waits for the camera.</summary>
    public void PutAt(float x, float z)
    {
        OnServer(me => me.JumpTo(new(x, z)));
        Frames(60);
    }

    /// <summary>Holds keys for so many frames, and lets go.</summary>
    public void Hold(int frames, params Key[] keys)
    {
        Mouse.Next.Keys.UnionWith(keys);
        Frames(frames);
        Mouse.Next.Keys.ExceptWith(keys);
        Frames();
    }

    public static Vector2 PixelOf(Vector3 place) =>
        Camera.Main!.WorldToScreen(place with { Y = Physics.GroundHeight(place.X, place.Z) ?? 0 }).AsVector2();

    /// <summary>Clicks the ground at a place.</summary>
    public void ClickAt(float x, float z)
    {
        var pixel = PixelOf(new(x, 0, z));
        Assert.Null(Engine.UI.Pointers.NodeAt(pixel)?.Path);
        DragMouse(pixel, Vector2.Zero, frames: 0);
    }

    /// <summary>Presses the left button, moves by so many pixels, and lets go.</summary>
    public void DragMouse(Vector2 from, Vector2 by, int frames = 10, float seconds = 1 / 60f)
    {
        (Mouse.Next.Pointer, Mouse.Next.Primary) = (from, true);
        Frames(1, seconds);
        for (int i = 1; i <= frames; i++)
        {
            Mouse.Next.Pointer = from + by * i / frames;
            Frames(1, seconds);
        }
        Mouse.Next.Primary = false;
        Frames(2, seconds);
    }
}
