using System.Numerics;

namespace Engine.UI;

/// <summary>A texture of its own: icons that are loaded by name, and what cameras draw.</summary>
public class Picture : Widget
{
    Texture? texture;
    Vector4 uv = new(0, 0, 1, 1);

    [Setting] public Texture? Texture
    {
        get => texture;
        set
        {
            texture = value;
            MarkChanged();
        }
    }

    /// <summary>The part that is shown: left, bottom, width and height, from 0 to 1; beyond that nothing is drawn.</summary>
    [Setting] public Vector4 Uv { get => uv; set => Repaint(ref uv, value); }

    /// <summary>Takes the size of its texture.</summary>
    public void FitToPicture()
    {
        if (Texture is { } shown) Size = new(shown.Width, shown.Height);
    }

    protected internal override void Draw(Quads quads)
    {
        if (texture is not { } shown || shown == null) return;
        // only what lies inside the texture: a light may sweep across from beyond its edges
        Vector2 from = new(uv.X, uv.Y), size = new(uv.Z, uv.W);
        if (size.X == 0 || size.Y == 0) return;
        Vector2 first = Vector2.Clamp(-from / size, Vector2.Zero, Vector2.One),
            last = Vector2.Clamp((Vector2.One - from) / size, Vector2.Zero, Vector2.One);
        if (last.X <= first.X || last.Y <= first.Y) return;
        Vector2 min = Min + Size * first, max = Min + Size * last, low = from + size * first, high = from + size * last;
        quads.Add(shown, min, max, new(low.X, 1 - high.Y), new(high.X, 1 - low.Y), Colour.White);
    }
}
