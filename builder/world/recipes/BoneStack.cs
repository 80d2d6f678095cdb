using System.Globalization;
using System.Numerics;
using Engine;

namespace Builder;

/// <summary>
/// Which bones move a corner. Limbs hang straight down at rest, so heights do: "hand .8 fore 1.05 arm" gives what lies
/// below .8 to the hand, what lies below 1.05 to the forearm, the rest to the arm, with soft joints. After "along" the
/// way from back to front counts, for beasts. "skirt TOP" follows the legs.
/// </summary>
public static class BoneStack
{
    public static Func<Vector3, Extra> Read(Line line, Skeleton skeleton, string text)
    {
        var words = text.Split(' ');
        if (words[0] == "skirt") return Skirt(line, skeleton, Number(words[^1]));
        bool along = words[0] == "along";
        if (along) words = words[1..];
        int[] bones = [.. words.Where((_, i) => i % 2 == 0).Select(Bone)];
        float[] joints = [.. words.Where((_, i) => i % 2 == 1).Select(Number)];
        float soft = along ? .14f : .055f;
        return point =>
        {
            float at = along ? point.Z : point.Y;
            for (int i = 0; i < joints.Length; i++)
            {
                if (at < joints[i] - soft) return Extra.Bones(bones[i], bones[i], 0);
                if (at < joints[i] + soft) return Extra.Bones(bones[i], bones[i + 1], Dice.Step(joints[i] - soft, joints[i] + soft, at));
            }
            return Extra.Bones(bones[^1], bones[^1], 0);
        };

        int Bone(string name) => skeleton.Find(name) is >= 0 and var bone ? bone : throw line.Wrong($"No bone is called {name}.");
        float Number(string word) => float.TryParse(word, CultureInfo.InvariantCulture, out float value) ? value
            : throw line.Wrong($"Between two bones stands the height of their joint, not {word}.");
    }

    /// <summary>A corner has two bones only: by the belt the hips and the nearest quarter, further down the two nearest quarters.</summary>
    static Func<Vector3, Extra> Skirt(Line line, Skeleton skeleton, float top)
    {
        const float freeBelow = .13f;
        var hips = Bone("hips");
        var front = Bone("skirtF");
        var back = Bone("skirtB");
        var left = Bone("skirtL");
        var right = Bone("skirtR");
        return point =>
        {
            var (middle, side) = (point.Z > 0 ? front : back, point.X > 0 ? right : left);
            float aside = Dice.Step(0, MathF.PI / 2, MathF.Atan2(MathF.Abs(point.X), MathF.Abs(point.Z)));
            float free = (top - point.Y) / freeBelow;
            return free < 1 ? Extra.Bones(hips, aside > .5f ? side : middle, free) : Extra.Bones(middle, side, aside);
        };

        int Bone(string name) => skeleton.Find(name) is >= 0 and var bone ? bone : throw line.Wrong($"A skirt needs the bone {name}.");
    }
}
