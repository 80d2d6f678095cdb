using System.Numerics;

namespace Engine;

/// <summary>Walks its node along a path on the ground, again and again; at the end it goes on from the start.</summary>
public sealed class PathWalker : Component
{
    [Setting] public Vector3[] Path { get; set; } = [];

    /// <summary>Metres a second.</summary>
    [Setting] public float Speed { get; set; } = 1.2f;

    /// <summary>Metres from the start of the path; those who walk in a row start one behind the other.</summary>
    [Setting] public float Walked { get; set; }

    protected override void OnStep()
    {
        if (Path.Length < 2) return;
        Walked += Speed * Clock.Delta;
        float left = Walked;
        for (int i = 0; i + 1 < Path.Length; i++)
        {
            var way = Path[i + 1] - Path[i];
            float length = way.Length();
            if (left < length)
            {
                Stand(Path[i] + way * (left / length), way);
                return;
            }
            left -= length;
        }
        Walked = left;
        Stand(Path[0], Path[1] - Path[0]);
        Node.Forward = (Path[1] - Path[0]) with { Y = 0 };
    }

    void Stand(Vector3 place, Vector3 way)
    {
        place.Y = Stage.Land?.HeightAt(place.X, place.Z) ?? place.Y;
        Node.Position = place;
        way.Y = 0;
        Node.Forward = Rotations.TurnTowards(Node.Forward, way, Clock.Delta * 1.5f);
    }
}
