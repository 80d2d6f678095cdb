namespace Engine.UI;

/// <summary>A texture without pixels of its own: the interface draws its shapes onto the sheet, as large as they are shown.</summary>
public sealed class DrawnTexture(Drawing drawing) : Texture((int)drawing.Size.X, (int)drawing.Size.Y)
{
    internal SpriteImage Image { get; } = drawing.ToImage();

    internal static DrawnTexture Read(AssetData data)
    {
        using var reader = new BinaryReader(new MemoryStream(data.Bytes));
        return new(Drawing.Read(reader));
    }
}
