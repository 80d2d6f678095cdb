using Engine;

namespace Builder;

/// <summary>
/// Which clip plays for which state. "animator NAME SKELETON" starts one; each following word is a state whose clip has the
/// same name, or STATE=CLIP; "like OTHER" takes over the states of another one. The first state is what a figure does by itself.
/// </summary>
public sealed class AnimatorBook
{
    sealed record Draft(string Skeleton, Line Line, List<(string State, string Clip, Line Line)> States);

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
                    if (!drafts.TryAdd(name, draft = new(line.Word(2, "The skeleton"), line, []))) throw line.Wrong($"The animator {name} is there already.");
                }
                else if (draft is null) throw line.Wrong("A file of animators starts with: animator NAME SKELETON.");
                else Add(draft, line);
        }
    }

    public IEnumerable<string> Names => drafts.Keys;

    /// <summary>The clips of an animator; the skeleton is the one that asks, which may be built like the animator's own.</summary>
    public ClipSet Find(string name, Line asked)
    {
        if (!drafts.TryGetValue(name, out var draft)) throw asked.Wrong($"No animator is called {name}.");
        return new([.. draft.States.Select(s => KeyValuePair.Create(s.State, clips.Find(draft.Skeleton, s.Clip, s.Line)))]);
    }

    void Add(Draft draft, Line line)
    {
        if (line.First == "like")
        {
            string other = line.Word(1, "The other animator");
            draft.States.AddRange(drafts.TryGetValue(other, out var found) ? found.States : throw line.Wrong($"No animator above is called {other}."));
            return;
        }
        foreach (string word in line.Words)
        {
            var parts = word.Split('=');
            int place = draft.States.FindIndex(s => s.State == parts[0]);
            if (place < 0) draft.States.Add((parts[0], parts[^1], line));
            else draft.States[place] = (parts[0], parts[^1], line);
        }
    }
}
