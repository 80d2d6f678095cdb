namespace Engine.UI;

/// <summary>Neighbouring widgets of a panel that are drawn at once. The gaps between queues are for models and effects.</summary>
public sealed class DrawCall
{
    /// <summary>Places this call among all that is drawn over the world; higher is nearer to the player.</summary>
    public int Queue { get; internal set; }

    public Texture? Texture { get; internal set; }

    internal CanvasLook Look;
    internal int VertexCount;
    internal bool Closed;
}
