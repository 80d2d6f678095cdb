namespace Engine;

/// <summary>The movements that a kind of figure knows, by the name of its state; the first is what it does by itself.</summary>
public sealed class ClipSet : EngineObject
{
    readonly Dictionary<string, Clip[]> clips;

    /// <summary>Several states may share a clip; a state that comes several times has as many ways to do it.</summary>
    public ClipSet(IReadOnlyList<KeyValuePair<string, Clip>> states)
    {
        if (states.Count == 0) throw new ArgumentException("A set of clips needs one at least.");
        (States, First) = (states, states[0].Key);
        clips = states.GroupBy(state => state.Key, state => state.Value).ToDictionary(state => state.Key, state => state.ToArray());
    }

    public string First { get; }

    public IReadOnlyList<KeyValuePair<string, Clip>> States { get; }

    /// <param name="way">Which one of several ways; any number stands for one of them.</param>
    public Clip? Find(string state, int way = 0) => clips.TryGetValue(state, out var ways) ? ways[way % ways.Length] : null;

    protected override void End() { }
}
