/// <summary>The best way to one scene that a search has found so far.</summary>
public sealed class PortalPath(int mId)
{
    public const int Unreached = int.MaxValue;

    readonly List<SceneLinkPrototype> mPortals = [];

    public int id => mId;
    public bool isProcessed { get; set; }
    public int weight { get; set; } = Unreached;

    /// <summary>In the order in which they are passed.</summary>
    public IReadOnlyList<SceneLinkPrototype> portals => mPortals;

    /// <summary>The portal to walk to; none when no way leads there.</summary>
    public SceneLinkPrototype? target => mPortals.FirstOrDefault();

    public void AddPortal(SceneLinkPrototype portal) => mPortals.Add(portal);

    public void Clear() => mPortals.Clear();

    public override string ToString() => $"[id:{id} isPorcessed:{isProcessed} weight:{weight}]";
}
