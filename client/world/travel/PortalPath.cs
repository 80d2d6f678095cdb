/// <summary>The best way to one scene that a search has found so far.</summary>
public sealed class PortalPath(int sceneId)
{
    public const int Unreached = int.MaxValue;

    public int id => sceneId;
    public bool isProcessed { get; set; }
    public int weight { get; set; } = Unreached;

    /// <summary>In the order in which they are passed.</summary>
    public List<SceneLinkPrototype> portals { get; set; } = [];

    /// <summary>The portal to walk to; none when no way leads there.</summary>
    public SceneLinkPrototype? target => portals.FirstOrDefault();

    public override string ToString() => $"[id:{id} isPorcessed:{isProcessed} weight:{weight}]";
}
