using System.Numerics;

namespace Engine;

/// <summary>Lines in the world for one frame, to see what the game thinks.</summary>
public static class DebugLines
{
    const float Width = .03f;

    static readonly List<(Vector3 From, Vector3 To, Colour Colour)> lines = [];
    static int frame;

    public static void Add(Vector3 from, Vector3 to, Colour colour)
    {
        if (frame != Clock.Frame) lines.Clear();
        frame = Clock.Frame;
        lines.Add((from, to, colour));
    }

    public static void Draw(EffectBuffer buffer)
    {
        if (frame != Clock.Frame) return;
        foreach (var (from, to, colour) in lines) buffer.Line(from, to, Width, colour);
    }
}
