using System.Numerics;
using Engine;

namespace Builder;

/// <summary>Measures how fast a gait carries a figure.</summary>
public static class Stride
{
    /// <summary>Metres a second at which the ground passes under the lowest foot; 0 for what has no feet.</summary>
    public static float Pace(Skeleton skeleton, Clip clip)
    {
        int[] feet = [.. Enumerable.Range(0, skeleton.Count).Where(IsFoot)];
        if (feet.Length == 0) return 0;
        int frames = clip.Moves.Length;
        var paces = new List<(float Height, float Pace)>();
        for (int frame = 0; frame < frames; frame++)
        {
            Posture now = new(skeleton, clip, frame), next = new(skeleton, clip, (frame + 1) % frames);
            int lowest = feet.MinBy(foot => Sole(now, foot).Y + Sole(next, foot).Y);
            float back = Sole(now, lowest).Z - Sole(next, lowest).Z;
            if (back > 0) paces.Add((Sole(now, lowest).Y + Sole(next, lowest).Y, back * frames / clip.Length));
        }
        // a run is in the air for half of its time
        return paces.Count == 0 ? 0 : paces.Order().Take((paces.Count + 1) / 2).Average(step => step.Pace);

        bool IsFoot(int bone) => !skeleton.Parents.Contains(bone)
            && (skeleton.Names[bone].StartsWith("foot") || skeleton.Names[bone].StartsWith("shin"));
        Vector3 Sole(Posture posture, int foot) => posture.At(foot, skeleton.Joints[foot] with { Y = 0 });
    }
}
