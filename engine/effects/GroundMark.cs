using System.Numerics;

namespace Engine;

/// <summary>A plain shape, a metre large before its node's scale, that lies on the land however that slopes.</summary>
public sealed class GroundMark : EffectSource
{
    /// <summary>How far out in its picture a ring is brightest.</summary>
    const float ringEdge = .9f;

    public enum Form { Ring, Disc, Bar }

    /// <summary>A bar is long in y and wide in x.</summary>
    [Setting] public Form Shape { get; set; }

    [Setting] public Colour Colour { get; set; } = Colour.White;

    public override void Draw(EffectBuffer buffer)
    {
        const int cells = 12;
        var (centre, size) = (Node.Position, Node.Scale);
        var paint = new Vector4(Colour.R, Colour.G, Colour.B, 1) * Colour.A;
        if (Shape == Form.Ring) buffer.Floor(centre, size.X / 2 / ringEdge, 0, EffectLook.Ring, paint, cells);
        else if (Shape == Form.Disc) buffer.FloorDisc(centre, size.X / 2, paint);
        else buffer.FloorStrip(centre, Node.Right * (size.X / 2), Node.Up * (size.Y / 2), paint);
    }
}
