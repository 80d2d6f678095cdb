using Engine;

namespace Builder;

/// <summary>
/// Which clip plays for which state. "animator NAME SKELETON" starts one; each following word is a state whose clip has the
/// same name, or STATE=CLIP, or STATE=CLIP,CLIP for several ways to do it; "like OTHER" takes over the states of another one. The first
/// state is what a figure does by itself.
/// "keep CLIP BONE,BONE STATE ..." holds those bones in those states as the clip's first pose has them: an arm that carries something.
/// "carries BONE X Y Z X Y Z RADIUS" is a weapon in that hand, or a part of one, which all clips then keep out of the body.
/// </summary>
public sealed class AnimatorBook
{
    sealed record Draft(string Skeleton, Line Line, List<(string State, string Clip, Line Line)> States, List<Line> Rules);

    readonly Dictionary<string, Draft> drafts = [];
    readonly ClipBook clips;

    public AnimatorBook(IEnumerable<Source> sources, ClipBook clips)
    {
        this.clips = clips;
        foreach (var source in sources)
        {
            Draft? draft = null;
            foreach (var line in Line.Read(source))
                if (line.First == "animator")
                {
                    string name = line.Word(1, "The animator's name");
                    draft = new(line.Word(2, "The skeleton"), line, [], []);
                    if (!drafts.TryAdd(name, draft)) throw line.Wrong($"The animator {name} is there already.");
                }
                else if (draft is null) throw line.Wrong("A file of animators starts with: animator NAME SKELETON.");
                else Add(draft, line);
        }
    }

    /// <summary>The clips of an animator; the skeleton is the one that asks, which may be built like the animator's own.</summary>
    public ClipSet Find(string name, Line asked)
    {
        if (!drafts.TryGetValue(name, out var draft)) throw asked.Wrong($"No animator is called {name}.");
        var made = new Dictionary<(string Clip, Line? Keep), Clip>();       // states that move alike share a clip
        return new([.. draft.States.Select(s => KeyValuePair.Create(s.State, Make(s.State, s.Clip, s.Line)))]);

        Clip Make(string state, string clipName, Line line)
        {
            var keep = draft.Rules.FindLast(rule => rule.First == "keep" && rule.Count > 3 && rule.Words[3..].Contains(state));
            if (made.TryGetValue((clipName, keep), out var known)) return known;
            var (rig, clip) = clips.Find(draft.Skeleton, clipName, line);
            if (keep is not null) clip = Keep(clip, rig, keep);
            foreach (var hand in Carried(name, rig).GroupBy(rod => rod.Bone)) clip = Clearance.Clear(clip, rig, [.. hand]);
            return made[(clipName, keep)] = clip;
        }
    }

    public IEnumerable<Rod> Carried(string name, BoneRig rig) =>
        drafts[name].Rules.Where(rule => rule.First == "carries").Select(rule => Rod.Read(rule, Bone(rig, rule.Word(1, "The hand"), rule)));

    Clip Keep(Clip clip, BoneRig rig, Line rule)
    {
        var (turns, pose) = (clip.Turns.ToArray(), clips.Find(rig.Name, rule.Words[1], rule).Clip);
        foreach (int bone in rule.Words[2].Split(',').Select(name => Bone(rig, name, rule)))
            for (int i = bone; i < turns.Length; i += clip.Bones) turns[i] = pose.Turns[bone];
        return clip.With(turns);
    }

    static int Bone(BoneRig rig, string name, Line asked) =>
        rig.Skeleton.Find(name) is >= 0 and var bone ? bone : throw asked.Wrong($"{rig.Name} has no bone {name}.");

    void Add(Draft draft, Line line)
    {
        if (line.First is "keep" or "carries")
        {
            draft.Rules.Add(line);
            return;
        }
        if (line.First == "like")
        {
            string name = line.Word(1, "The other animator");
            var other = drafts.GetValueOrDefault(name) ?? throw line.Wrong($"No animator above is called {name}.");
            draft.States.AddRange(other.States);
            draft.Rules.AddRange(other.Rules);
            return;
        }
        foreach (string word in line.Words)
        {
            var parts = word.Split('=');
            int place = draft.States.FindIndex(s => s.State == parts[0]);
            draft.States.RemoveAll(s => s.State == parts[0]);
            draft.States.InsertRange(place < 0 ? draft.States.Count : place, parts[^1].Split(',').Select(clip => (parts[0], clip, line)));
        }
    }
}
