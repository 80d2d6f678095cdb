using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A corner of a quad: pixels from the window's lower left corner, place in the texture (0,0 is its first pixel), colour.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct CanvasVertex(Vector2 position, Vector2 uv, uint colour)
{
    public Vector2 Position = position;
    public Vector2 Uv = uv;
    /// <summary>Red in the lowest byte, alpha in the highest; not yet multiplied.</summary>
    public uint Colour = colour;
}

/// <summary>How the quads of a call are coloured.</summary>
public enum CanvasLook { Plain, Grey, Additive }

/// <summary>Quads that are drawn at once: one texture, one look, one clip.</summary>
public struct CanvasCall
{
    public Texture Texture;
    public CanvasLook Look;
    /// <summary>Left, bottom, right, top in pixels; nothing is drawn outside. All zero: no clip.</summary>
    public Vector4 Clip;
    /// <summary>Over how many pixels, sideways and upwards, the clip's edge fades.</summary>
    public Vector2 Softness;
    public int FirstVertex, VertexCount;
    /// <summary>Where models and effects that screens show come in between: those of a lower queue are drawn before this call.</summary>
    public int Queue;
}

/// <summary>The interface's quads of one frame, in drawing order: four corners each, anticlockwise from the lower left.</summary>
public sealed class Canvas
{
    public CanvasVertex[] Vertices = new CanvasVertex[4096];
    public int VertexCount;
    public readonly List<CanvasCall> Calls = [];

    public void Clear()
    {
        VertexCount = 0;
        Calls.Clear();
    }

    /// <summary>Room for so many more corners, to be filled in by the caller.</summary>
    public Span<CanvasVertex> Take(int count)
    {
        if (VertexCount + count > Vertices.Length) Array.Resize(ref Vertices, Math.Max(Vertices.Length * 2, VertexCount + count));
        VertexCount += count;
        return Vertices.AsSpan(VertexCount - count, count);
    }

    /// <summary>The colour of a corner from parts between 0 and 1.</summary>
    public static uint Pack(float red, float green, float blue, float alpha)
    {
        return Byte(red) | Byte(green) << 8 | Byte(blue) << 16 | Byte(alpha) << 24;
        static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + .5f);
    }
}
