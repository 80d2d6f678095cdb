using System.Numerics;

namespace Engine;

/// <summary>
/// A flat picture in the world, one metre on a side before scaling: signs, posters, waterfalls. It can blend into another and scroll.
/// </summary>
public sealed class Board : Renderer
{
    static readonly Mesh square = MakeSquare();

    [Setting] public Texture? Picture { get; set; }

    /// <summary>The picture that it blends into.</summary>
    [Setting] public Texture? Next { get; set; }

    /// <summary>0 shows only the picture, 1 only the next one.</summary>
    [Setting] public float Blend { get; set; }

    /// <summary>By which part of its size the picture has moved; it repeats.</summary>
    [Setting] public Vector2 Offset { get; set; }

    protected override void OnWake() => (Mesh, Shader) = (square, nameof(Surface.Board));

    /// <summary>It faces along -z, towards whoever looks forwards.</summary>
    static Mesh MakeSquare()
    {
        var corners = new MeshVertex[4];
        for (int i = 0; i < 4; i++)
        {
            corners[i] = new() { Position = new((i & 1) - .5f, (i >> 1) - .5f, 0), Red = 255, Green = 255, Blue = 255 };
            corners[i].SetNormal(-Vector3.UnitZ);
        }
        return new(corners, [0, 1, 2, 1, 3, 2]);
    }
}
