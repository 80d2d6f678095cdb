/*
 * Reads clips as a few poses in degrees and turns them into evenly spaced frames of bone turns.
 * ClipBook opens a ClipDraft at each clip line, feeds it the pose lines below, and finishes and
 * stores it when the next clip or the end of the file comes. Finish adds the mirrored half if
 * asked, then for each frame takes a point on the curve through the poses, lets the legs move the
 * skirt and has the rig turn degrees into quaternions. Later steps fetch the result with Find.
 */
using System.Numerics;
using Engine;

namespace Builder;

/// <summary>
/// Clips by name. "clip SKELETON NAME SECONDS" starts one, with "loop" if it repeats and "mirror" if its second half is the
/// first one with left and right exchanged, "steps" if it is a gait that keeps pace with the ground. A line is a pose: its time,
/// then for each bone "NAME bend out twist" in degrees; a star stands for both sides, "move X Y Z" shifts the whole figure.
/// </summary>
public sealed class ClipBook
{
    /// <summary>
    /// The key is "SKELETON.NAME", so clips of different skeletons may share a name.
    /// </summary>
    readonly Dictionary<string, (BoneRig Rig, Clip Clip)> clips = [];

    public ClipBook(IEnumerable<Source> sources, SkeletonBook skeletons)
    {
        foreach (var source in sources)
        {
            ClipDraft? draft = null;
            foreach (var line in Line.Read(source))
                if (line.First == "clip")
                {
                    Keep(draft);
                    draft = new(line, skeletons.Find(line.Word(1, "The skeleton"), line));
                }
                else if (draft is null) throw line.Wrong("A file of clips starts with: clip SKELETON NAME SECONDS.");
                else draft.Add(line);
            Keep(draft);
        }
    }

    /// <summary>
    /// A draft can only be finished once its last pose is read, hence the call at the next clip
    /// line and at the file's end. The first clip line of a file has no draft before it, so null is
    /// let through.
    /// </summary>
    void Keep(ClipDraft? draft)
    {
        if (draft is not null && !clips.TryAdd($"{draft.Rig.Name}.{draft.Name}", (draft.Rig, draft.Finish())))
            throw draft.Line.Wrong($"The clip {draft.Name} of {draft.Rig.Name} is there already.");
    }

    public (BoneRig Rig, Clip Clip) Find(string skeleton, string name, Line asked) =>
        clips.TryGetValue($"{skeleton}.{name}", out var found) ? found
            : throw asked.Wrong($"The skeleton {skeleton} has no clip called {name}.");
}

/// <summary>A clip while its poses are read.</summary>
sealed class ClipDraft
{
    sealed record Pose(float Time, Vector3[] Angles, Vector3 Move);

    readonly List<Pose> poses = [];
    readonly float length;
    readonly bool loops, mirrored, steps;

    public ClipDraft(Line line, BoneRig rig)
    {
        Line = line;
        Rig = rig;
        Name = line.Word(2, "The clip's name");
        length = line.Number(3, "The length");
        for (int i = 4; i < line.Count; i++)
            if (line.Is(i, "loop")) loops = true;
            else if (line.Is(i, "mirror")) mirrored = true;
            else if (line.Is(i, "steps")) steps = true;
            else throw line.Wrong($"A clip can \"loop\", \"mirror\" and have \"steps\", not {line.Words[i]}.");
    }

    public Line Line { get; }
    public BoneRig Rig { get; }
    public string Name { get; }

    public void Add(Line line)
    {
        var (angles, move) = (new Vector3[Rig.Skeleton.Count], Vector3.Zero);
        float time = line.Number(0, "The time");
        // At searches the poses by time and divides by the gap between two of them, so the times
        // must rise strictly.
        if (poses.Count > 0 && time <= poses[^1].Time) throw line.Wrong("Poses stand in the order of their times.");
        // Commas part the bones: "0 legL 20 5, move 0 .1 0" gives "legL 20 5" and "move 0 .1 0".
        // Numbers left out are zero, and so is a bone left out; it doesn't keep its angles from
        // the pose before.
        foreach (string part in string.Join(' ', line.Words[1..]!).Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            var words = line.With(part.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            if (words.Count == 0) continue;
            var value = new Vector3(Part(1), Part(2), Part(3));
            if (words.First == "move") move = value;
            else if (words.First.EndsWith('*'))
            {
                // Both sides get the same degrees, because the rig's signs already make spread and
                // twist run outwards on each.
                angles[Bone(words.First.Replace('*', 'L'))] = value;
                angles[Bone(words.First.Replace('*', 'R'))] = value;
            }
            else angles[Bone(words.First)] = value;

            float Part(int i) => i < words.Count ? words.Number(i, words.First) : 0;
            int Bone(string name) =>
                Rig.Skeleton.Find(name) is >= 0 and var bone ? bone : throw words.Wrong($"{Rig.Name} has no bone {name}.");
        }
        poses.Add(new(time, angles, move));
    }

    public Clip Finish()
    {
        if (poses.Count == 0) throw Line.Wrong("A clip needs a pose at least.");
        // The copies come half a length later: poses at 0 and .25 of a one-second clip return at
        // .5 and .75. The order of times holds only if the written poses lie in the first half.
        if (mirrored) poses.AddRange([.. poses.Select(Mirror)]);
        // A loop leaves out its end, which is its first frame again; other clips have one frame
        // more to stand on it. If length times rate is 30, a loop has 30 frames and another clip
        // 31. At least two keep frames - 1 above zero in the division below.
        int frames = Math.Max(2, (int)MathF.Round(length * Clip.Rate) + (loops ? 0 : 1));
        var (turns, moves) = (new List<Quaternion>(), new Vector3[frames]);
        for (int frame = 0; frame < frames; frame++)
        {
            var pose = At(length * frame / (loops ? frames : frames - 1));
            moves[frame] = pose.Move;
            // At returns a fresh array, so the skirt's extra angles don't pile up in the poses.
            Dress(pose.Angles);
            // Turns lie frame after frame, and within a frame in the skeleton's order of bones;
            // Posture slices them that way.
            for (int bone = 0; bone < pose.Angles.Length; bone++) turns.Add(Rig.Turn(bone, pose.Angles[bone]));
        }
        var clip = new Clip(length, loops, [.. turns], moves);
        // The pace is measured on a finished clip, so a gait is built a second time to carry it.
        return steps ? new(length, loops, [.. turns], moves) { Pace = Stride.Pace(Rig.Skeleton, clip) } : clip;
    }

    Pose Mirror(Pose pose)
    {
        var angles = new Vector3[pose.Angles.Length];
        for (int i = 0; i < angles.Length; i++)
        {
            int other = Rig.Mirror[i];
            // Paired bones just swap angles, as the rig's signs differ by side. A bone without a
            // partner keeps its bend and reverses spread and twist: (10, 4, 2) becomes (10, -4,
            // -2).
            angles[i] = other == i ? pose.Angles[i] * new Vector3(1, -1, -1) : pose.Angles[other];
        }
        return new(pose.Time + length / 2, angles, pose.Move * new Vector3(-1, 1, 1));
    }

    /// <summary>A smooth curve through the poses; a loop has no ends.</summary>
    Pose At(float time)
    {
        int last = poses.Count - 1, now = last;
        while (now > 0 && poses[now].Time > time) now--;
        int next = After(now);
        // After the last pose the stretch runs to the clip's end, in a loop towards the first
        // pose. With a length of 1 and the last pose at .75, time .9 gives a part of .6.
        float end = next > now ? poses[next].Time : length;
        float span = end - poses[now].Time;
        // A last pose right at the clip's end leaves no span to divide by.
        float part = span < 1e-5f ? 0 : (time - poses[now].Time) / span;
        var a = poses[Before(now)];
        var b = poses[now];
        var c = poses[next];
        var d = poses[After(next)];
        var angles = new Vector3[a.Angles.Length];
        for (int i = 0; i < angles.Length; i++) angles[i] = Smooth(a.Angles[i], b.Angles[i], c.Angles[i], d.Angles[i], part);
        return new(time, angles, Smooth(a.Move, b.Move, c.Move, d.Move, part));

        int Before(int pose) => pose > 0 ? pose - 1 : loops ? last : pose;
        int After(int pose) => pose < last ? pose + 1 : loops ? 0 : pose;
    }

    /// <summary>
    /// Goes from b at t = 0 to c at t = 1. The neighbours a and d only set the slopes, and two
    /// stretches that meet in a pose use the same slope there, so the movement has no kink in t.
    /// </summary>
    static Vector3 Smooth(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t)
    {
        var (into, outOf) = ((c - a) * .4f, (d - b) * .4f);
        float t2 = t * t, t3 = t2 * t;
        return b * (2 * t3 - 3 * t2 + 1) + into * (t3 - 2 * t2 + t) + c * (3 * t2 - 2 * t3) + outOf * (t3 - t2);
    }

    /// <summary>The legs push the skirt.</summary>
    void Dress(Vector3[] angles)
    {
        var bones = Rig.Skeleton;
        int front = bones.Find("skirtF"), back = bones.Find("skirtB"), left = bones.Find("legL"), right = bones.Find("legR");
        if (front < 0 || back < 0 || left < 0 || right < 0) return;
        // Only the leg that is further forward counts: legs at 30 and -20 add 24 degrees.
        angles[front].X += Math.Max(0, Math.Max(angles[left].X, angles[right].X)) * .8f;
        angles[back].X += Math.Max(0, Math.Max(Heel(left), Heel(right))) * .8f + 4;

        Side(bones.Find("skirtL"), left);
        Side(bones.Find("skirtR"), right);

        void Side(int skirt, int leg)
        {
            // Relies on the knee being the next bone after the leg. A leg at 30 with a knee at 20
            // adds 27 - 5 = 22 degrees of bend; a skeleton without side panels skips this.
            if (skirt >= 0) angles[skirt] += new Vector3(angles[leg].X * .9f - angles[leg + 1].X * .25f, angles[leg].Y * .9f, 0);
        }

        // how far back the heel is: a bent knee, which follows its leg in the skeleton, takes it further
        float Heel(int leg) => angles[leg + 1].X * .42f - angles[leg].X;
    }
}
