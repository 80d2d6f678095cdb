using System.Numerics;
using Engine;

namespace Builder;

/// <summary>A skeleton together with what only the builder needs: how its bones bend and which mirror each other.</summary>
public sealed record BoneRig(string Name, Skeleton Skeleton, Vector3[] Signs, int[] Mirror, Rod[] Flesh)
{
    /// <summary>The turn of a bone from degrees: bend forwards, spread outwards, twist outwards, alike on both sides.</summary>
    public Quaternion Turn(int bone, Vector3 degrees)
    {
        var angles = degrees * Signs[bone] * (MathF.PI / 180);
        return Quaternion.CreateFromRotationMatrix(
            Matrix4x4.CreateRotationY(angles.Z) * Matrix4x4.CreateRotationX(angles.X) * Matrix4x4.CreateRotationZ(angles.Y));
    }
}

/// <summary>
/// Skeletons by name. A line is a bone: its name, the one it hangs on (or -), where its joint is at rest, and if wanted:
/// "hangs" for limbs that bend forwards, "size S", and for cloth "lift L" and "flutter X Y Z RATE" (degrees, radians a second).
/// "point NUMBER BONE X Y Z" is a place where things can be hung, turned as "turn X Y Z" says.
/// "flesh BONE X Y Z X Y Z RADIUS" is a part of the body that weapons stay out of. "like OTHER" takes over all of a skeleton above.
/// </summary>
public sealed class SkeletonBook
{
    readonly Dictionary<string, SkeletonDraft> drafts = [];
    readonly Dictionary<string, BoneRig> rigs = [];

    public SkeletonBook(IEnumerable<Source> sources)
    {
        foreach (var source in sources)
        {
            SkeletonDraft? draft = null;
            foreach (var line in Line.Read(source))
                if (line.First == "skeleton") Keep(draft = new(line.Word(1, "The skeleton's name")), line);
                else if (draft is null) throw line.Wrong("A file of skeletons starts with: skeleton NAME.");
                else if (line.First == "like") draft.Add(Above(line));
                else if (line.First == "point") draft.AddPoint(line);
                else if (line.First == "flesh") draft.AddFlesh(line);
                else draft.AddBone(line);
        }
        foreach (var (name, draft) in drafts) rigs[name] = draft.Finish();
    }

    SkeletonDraft Above(Line line)
    {
        string name = line.Word(1, "The other skeleton");
        return drafts.GetValueOrDefault(name) ?? throw line.Wrong($"No skeleton above is called {name}.");
    }

    void Keep(SkeletonDraft draft, Line line)
    {
        if (!drafts.TryAdd(draft.Name, draft)) throw line.Wrong($"The skeleton {draft.Name} is there already.");
    }

    public BoneRig Find(string name, Line asked) => rigs.GetValueOrDefault(name) ?? throw asked.Wrong($"No skeleton is called {name}.");
}

/// <summary>A skeleton while its lines are read.</summary>
sealed class SkeletonDraft(string name)
{
    readonly List<string> names = [];
    readonly List<int> parents = [];
    readonly List<Vector3> joints = [];
    readonly List<float> sizes = [];
    readonly List<bool> hanging = [];
    readonly List<SoftBone> soft = [];
    readonly List<AttachPoint> points = [];
    readonly List<Rod> flesh = [];

    public string Name => name;

    public void Add(SkeletonDraft other)
    {
        names.AddRange(other.names);
        parents.AddRange(other.parents);
        joints.AddRange(other.joints);
        sizes.AddRange(other.sizes);
        hanging.AddRange(other.hanging);
        soft.AddRange(other.soft);
        points.AddRange(other.points);
        flesh.AddRange(other.flesh);
    }

    public void AddBone(Line line)
    {
        int bone = names.Count;
        parents.Add(line.Is(1, "-") ? -1 : Find(line.Word(1, "The parent"), line));
        joints.Add(line.Point(2, "The joint"));
        names.Add(line.First);
        float size = 1;
        bool hangs = false;
        float lift = 0;
        var flutter = Vector3.Zero;
        float rate = 0;
        for (int i = 5; i < line.Count; i++)
            switch (line.Words[i])
            {
                case "hangs": hangs = true; break;
                case "size": size = line.Number(++i, "The size"); break;
                case "lift": lift = line.Number(++i, "The lift"); break;
                case "flutter":
                    (flutter, rate) = (line.Point(i + 1, "The flutter"), line.Number(i + 4, "The flutter's rate"));
                    i += 4;
                    break;
                default: throw line.Wrong($"A bone has no {line.Words[i]}.");
            }
        sizes.Add(size);
        hanging.Add(hangs);
        if (lift != 0 || rate != 0) soft.Add(new(bone, lift, flutter, rate));
    }

    public void AddFlesh(Line line) => flesh.Add(Rod.Read(line, Find(line.Word(1, "The bone"), line)));

    public void AddPoint(Line line)
    {
        int number = line.Whole(1, "The point's number"), next = 6;
        while (points.Count <= number) points.Add(AttachPoint.None);
        var turn = ShapeLine.ReadPlace(line, ref next);
        points[number] = new(Find(line.Word(2, "The bone"), line), line.Point(3, "The point"), Quaternion.CreateFromRotationMatrix(turn));
    }

    public BoneRig Finish()
    {
        var (signs, mirror) = (new Vector3[names.Count], new int[names.Count]);
        for (int i = 0; i < names.Count; i++)
        {
            int side = names[i][^1] switch { 'L' => -1, 'R' => 1, _ => 0 };
            signs[i] = new(hanging[i] ? -1 : 1, side == 0 ? -1 : side, side == 0 ? 1 : side);
            int partner = side == 0 ? -1 : names.IndexOf(names[i][..^1] + (side < 0 ? 'R' : 'L'));
            mirror[i] = partner < 0 ? i : partner;
        }
        var skeleton = new Skeleton
        {
            Names = [.. names], Parents = [.. parents], Joints = [.. joints], Sizes = [.. sizes], Soft = [.. soft], Points = [.. points],
        };
        return new(name, skeleton, signs, mirror, [.. flesh]);
    }

    int Find(string bone, Line line) =>
        names.IndexOf(bone) is >= 0 and var found ? found : throw line.Wrong($"The bone {bone} must stand above this line.");
}
