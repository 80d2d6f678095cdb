using System.Numerics;

namespace Engine;

/// <summary>A line through points, seen from the node's own space.</summary>
public sealed class LineStrip : EffectSource
{
    [Setting] public Vector3[] Points { get; set; } = [];
    [Setting] public float Width { get; set; } = .05f;
    [Setting] public Colour Colour { get; set; } = Colour.White;

    public override void Draw(EffectBuffer buffer)
    {
        for (int i = 0; i + 1 < Points.Length; i++) buffer.Line(Node.ToWorld(Points[i]), Node.ToWorld(Points[i + 1]), Width, Colour);
    }
}
