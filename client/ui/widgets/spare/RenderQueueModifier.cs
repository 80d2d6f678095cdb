using Engine.UI;

/// <summary>Whether an effect is drawn before or behind its widget.</summary>
public enum RenderType { FRONT, BACK }

/// <summary>Keeps the models and effects below its node just before or behind one widget.</summary>
public sealed class RenderQueueModifier : Component
{
    readonly ScreenDepth _renderers = new();

    [Setting] public Widget? m_target { get; set; }
    [Setting] public RenderType m_type { get; set; }

    /// <summary>Call when other models or effects hang below the node than before.</summary>
    public void Initial() => _renderers.Collect(Node);

    protected override void OnEnabled()
    {
        Initial();
        Runtime.BeforeDrawing += Sort;
    }

    protected override void OnDisabled() => Runtime.BeforeDrawing -= Sort;

    void Sort()
    {
        if (m_target != null && m_target!.DrawCall is { } call) _renderers.UpdateDepth(call.Queue + (m_type == RenderType.FRONT ? 1 : -1));
    }
}
