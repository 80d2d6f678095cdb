using System.Numerics;

namespace Engine.UI;

/// <summary>A named picture in an atlas.</summary>
/// <param name="UvMin">The upper left corner in the texture, 0 to 1.</param>
/// <param name="UvMax">The lower right corner in the texture, 0 to 1.</param>
/// <param name="Size">In units, as it was drawn.</param>
/// <param name="Slice">The parts at the left, top, right and bottom that keep their size, in units.</param>
public sealed record SpriteImage(string Name, Texture Texture, Vector2 UvMin, Vector2 UvMax, Vector2 Size, Vector4 Slice);
