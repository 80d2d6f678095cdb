using System.Numerics;
using SkiaSharp;

namespace Engine.UI;

/// <summary>A picture made of shapes, as packages hold it: it can be drawn at any size.</summary>
/// <param name="Size">In units.</param>
/// <param name="Slice">The parts at the left, top, right and bottom that keep their size, in units.</param>
/// <param name="Shapes">What Skia recorded.</param>
public sealed record Drawing(string Name, Vector2 Size, Vector4 Slice, byte[] Shapes)
{
    SKPicture? picture;

    public void Write(BinaryWriter to)
    {
        to.Write(Name);
        foreach (float number in (ReadOnlySpan<float>)[Size.X, Size.Y, Slice.X, Slice.Y, Slice.Z, Slice.W]) to.Write(number);
        to.Write(Shapes.Length);
        to.Write(Shapes);
    }

    public static Drawing Read(BinaryReader from) => new(from.ReadString(), new(from.ReadSingle(), from.ReadSingle()),
        new(from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle()), from.ReadBytes(from.ReadInt32()));

    /// <summary>The picture as a sprite, which is drawn when it is first shown.</summary>
    public SpriteImage ToImage() => new(Name, Size, Slice, Draw);

    void Draw(SKCanvas canvas)
    {
        using var data = picture is null ? SKData.CreateCopy(Shapes) : null;
        picture ??= SKPicture.Deserialize(data!);
        if (picture is null) Log.Error($"The picture {Name} is damaged.");
        else canvas.DrawPicture(picture);
    }
}
