namespace Engine;

/// <summary>The movements that a kind of figure knows, by the name of its state; the first is what it does by itself.</summary>
public sealed class ClipSet : EngineObject
{
    readonly Dictionary<string, Clip> clips = [];

    /// <summary>Several states may share a clip.</summary>
    public ClipSet(IReadOnlyList<KeyValuePair<string, Clip>> states)
    {
        if (states.Count == 0) throw new ArgumentException("A set of clips needs one at least.");
        (States, First) = (states, states[0].Key);
        foreach (var (state, clip) in states) clips.Add(state, clip);
    }

    public string First { get; }

    public IReadOnlyList<KeyValuePair<string, Clip>> States { get; }

    public Clip? Find(string state) => clips.GetValueOrDefault(state);

    protected override void End() { }
}
