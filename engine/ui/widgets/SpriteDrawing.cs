using System.Numerics;

namespace Engine.UI;

/// <summary>Turns a sprite's picture into quads.</summary>
static class SpriteDrawing
{
    public static void Draw(Quads quads, Sprite sprite, SpriteImage image)
    {
        Vector2 min = quads.Snap(sprite.Min), max = quads.Snap(sprite.Max);
        if (sprite.Kind == SpriteKind.Tiled) Tiled(quads, image, min, max);
        else if (image.Slice != default && sprite.Filling < Filling.Clockwise) Sliced(quads, sprite, image, min, max);
        else Whole(quads, sprite, image.At(max - min), min, max);
    }

    static void Whole(Quads quads, Sprite sprite, SheetPlace place, Vector2 min, Vector2 max)
    {
        var (texture, uvMin, uvMax) = place;
        if (sprite.Flip) (uvMin.X, uvMax.X) = (uvMax.X, uvMin.X);
        if (sprite.Filling >= Filling.Clockwise && sprite.FillAmount < 1)
        {
            Radial(quads, sprite, texture, min, max, uvMin, uvMax);
            return;
        }
        if (sprite.FillAmount < 1) Cut(sprite, ref min, ref max, ref uvMin, ref uvMax);
        quads.Add(texture, min, max, uvMin, uvMax, Colour.White);
    }

    /// <summary>Nine parts: corners in their own size, edges stretched one way, the middle both ways.</summary>
    static void Sliced(Quads quads, Sprite sprite, SpriteImage image, Vector2 min, Vector2 max)
    {
        if (sprite.FillAmount < 1) Cut(sprite, ref min, ref max);
        float left = image.Slice.X;
        float top = image.Slice.Y;
        float right = image.Slice.Z;
        float bottom = image.Slice.W;
        var size = max - min;
        // where nothing keeps its size, the picture is drawn for the whole length and stays sharp
        var drawn = new Vector2(left + right > 0 ? image.Size.X : size.X, top + bottom > 0 ? image.Size.Y : size.Y);
        var place = image.At(drawn);
        // a widget smaller than its corners shows them smaller
        float wide = Math.Min(1, size.X / Math.Max(left + right, .001f)), high = Math.Min(1, size.Y / Math.Max(top + bottom, .001f));
        ReadOnlySpan<float> x = [min.X, min.X + left * wide, max.X - right * wide, max.X];
        ReadOnlySpan<float> y = [max.Y, max.Y - top * high, min.Y + bottom * high, min.Y];
        var uv = (place.UvMax - place.UvMin) / drawn;
        ReadOnlySpan<float> u = [place.UvMin.X, place.UvMin.X + left * uv.X, place.UvMax.X - right * uv.X, place.UvMax.X];
        ReadOnlySpan<float> v = [place.UvMin.Y, place.UvMin.Y + top * uv.Y, place.UvMax.Y - bottom * uv.Y, place.UvMax.Y];
        for (int row = 0; row < 3; row++)
        {
            if (y[row] <= y[row + 1]) continue;
            for (int column = 0; column < 3; column++)
            {
                if (x[column + 1] <= x[column]) continue;
                var (uvMin, uvMax) = (new Vector2(u[column], v[row]), new Vector2(u[column + 1], v[row + 1]));
                if (sprite.Flip) (uvMin.X, uvMax.X) = (u[3 - column], u[2 - column]);
                quads.Add(place.Texture, new(x[column], y[row + 1]), new(x[column + 1], y[row]), uvMin, uvMax, Colour.White);
            }
        }
    }

    static void Tiled(Quads quads, SpriteImage image, Vector2 min, Vector2 max)
    {
        if (image.Size.X < 1 || image.Size.Y < 1) return;
        var (texture, uvMin, uvMax) = image.Place;
        for (float top = max.Y; top > min.Y; top -= image.Size.Y)
        {
            for (float left = min.X; left < max.X; left += image.Size.X)
            {
                var to = new Vector2(Math.Min(left + image.Size.X, max.X), Math.Max(top - image.Size.Y, min.Y));
                var part = new Vector2(to.X - left, top - to.Y) / image.Size;
                quads.Add(texture, new(left, to.Y), new(to.X, top), uvMin, uvMin + (uvMax - uvMin) * part, Colour.White);
            }
        }
    }

    static void Cut(Sprite sprite, ref Vector2 min, ref Vector2 max)
    {
        var gone = (max - min) * (1 - sprite.FillAmount);
        switch (sprite.Filling)
        {
            case Filling.Right: max.X -= gone.X; break;
            case Filling.Left: min.X += gone.X; break;
            case Filling.Up: max.Y -= gone.Y; break;
            case Filling.Down: min.Y += gone.Y; break;
        }
    }

    static void Cut(Sprite sprite, ref Vector2 min, ref Vector2 max, ref Vector2 uvMin, ref Vector2 uvMax)
    {
        Cut(sprite, ref min, ref max);
        var gone = (uvMax - uvMin) * (1 - sprite.FillAmount);
        switch (sprite.Filling)
        {
            case Filling.Right: uvMax.X -= gone.X; break;
            case Filling.Left: uvMin.X += gone.X; break;
            case Filling.Up: uvMin.Y += gone.Y; break;
            case Filling.Down: uvMax.Y -= gone.Y; break;
        }
    }

    /// <summary>A clock's hand that starts at the top: one triangle for every stretch between two corners of the rectangle.</summary>
    static void Radial(Quads quads, Sprite sprite, Texture texture, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax)
    {
        ReadOnlySpan<float> corners = [0, .125f, .375f, .625f, .875f, 1];
        Span<Vector2> places = stackalloc Vector2[4], uvs = stackalloc Vector2[4];
        for (int i = 0; i < 5 && corners[i] < sprite.FillAmount; i++)
        {
            var (from, to) = (Rim(corners[i]), Rim(Math.Min(corners[i + 1], sprite.FillAmount)));
            if (sprite.Filling == Filling.Counterclockwise) (from.X, to.X) = (1 - from.X, 1 - to.X);
            Set(places, uvs, 0, new(.5f));
            Set(places, uvs, 1, to);
            Set(places, uvs, 2, from);
            Set(places, uvs, 3, from);
            quads.Add(texture, places, uvs, Colour.White);
        }

        void Set(Span<Vector2> places, Span<Vector2> uvs, int i, Vector2 part)
        {
            places[i] = min + (max - min) * part;
            uvs[i] = uvMin + (uvMax - uvMin) * new Vector2(part.X, 1 - part.Y);
        }

        // where the hand meets the unit square after a part of its way round
        static Vector2 Rim(float turn)
        {
            var hand = new Vector2(MathF.Sin(turn * MathF.Tau), MathF.Cos(turn * MathF.Tau));
            return new Vector2(.5f) + hand / (2 * Math.Max(MathF.Abs(hand.X), MathF.Abs(hand.Y)));
        }
    }
}
