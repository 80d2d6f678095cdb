using System.Numerics;

namespace Builder;

/// <summary>"... X Z [yaw DEGREES] [size S] [up HEIGHT] [floor] [far] [paints ... | with ...]": how maps put things in place.</summary>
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
                case "far": Far = true; break;
                case "tall": Tall = line.Number(++i, "The height"); break;
                case "with" or ":": return;
                case "paints":
                    line.From(i).ReadPaints(Paints);
                    return;
                default: throw line.Wrong($"A place has no {line.Words[i]}; it has yaw, size, tall, up, floor, far, paints and with.");
            }
    }

    public Vector2 At { get; }
    public float Yaw { get; }
    public float Size { get; } = 1;
    public float Up { get; }
    /// <summary>People can walk on it.</summary>
    public bool Floor { get; }
    /// <summary>A landmark: it stands while a streamed map brings the rest in and out.</summary>
    public bool Far { get; }
    public Vector3 Scale => new(Size, Tall ?? Size, Size);
    float? Tall { get; }
    public Dictionary<string, Paint> Paints { get; } = [];

    public Vector3 On(Ground ground) => new(At.X, ground.At(At.X, At.Y) + Up, At.Y);
}
