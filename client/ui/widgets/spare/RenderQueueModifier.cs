using Engine.UI;

/// <summary>Whether an effect is drawn before or behind its widget.</summary>
public enum RenderType { FRONT, BACK }

/// <summary>Keeps the models and effects below its node just before or behind one widget.</summary>
public sealed class RenderQueueModifier : AmongWidgets
{
    [Setting] public Widget? m_target { get; set; }
    [Setting] public RenderType m_type { get; set; }

    protected override int? Queue =>
        m_target != null && m_target!.DrawCall is { } call ? call.Queue + (m_type == RenderType.FRONT ? 1 : -1) : null;

    /// <summary>Call when other models or effects hang below the node than before.</summary>
    public void Initial() => Collect();
}
