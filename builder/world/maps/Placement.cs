using System.Numerics;

namespace Builder;

/// <summary>"... X Z [yaw DEGREES] [size S] [up HEIGHT] [floor] [paints NAME PAINT ...]": how maps put things in place.</summary>
public sealed class Placement
{
    public Placement(Line line, int place)
    {
        At = MapRecipe.Flat(line, place);
        for (int i = place + 2; i < line.Count; i++)
            switch (line.Words[i])
            {
                case "yaw": Yaw = line.Number(++i, "The yaw"); break;
                case "size": Size = line.Number(++i, "The size"); break;
                case "up": Up = line.Number(++i, "The height"); break;
                case "floor": Floor = true; break;
                case "paints":
                    line.From(i).ReadPaints(Paints);
                    return;
                default: throw line.Wrong($"A place has no {line.Words[i]}; it has yaw, size, up, floor and paints.");
            }
    }

    public Vector2 At { get; }
    public float Yaw { get; }
    public float Size { get; } = 1;
    public float Up { get; }
    /// <summary>People can walk on it.</summary>
    public bool Floor { get; }
    public Dictionary<string, Paint> Paints { get; } = [];

    public Vector3 On(Ground ground) => new(At.X, ground.At(At.X, At.Y) + Up, At.Y);

    public Matrix4x4 Matrix(Ground ground) =>
        Matrix4x4.CreateScale(Size) * Matrix4x4.CreateRotationY(Yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(On(ground));
}
