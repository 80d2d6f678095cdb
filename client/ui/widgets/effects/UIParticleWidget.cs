using Engine.UI;

/// <summary>
/// Stands for effects and models among the widgets of a panel: what hangs below its node is drawn at the widget's depth.
/// Outside a clipped panel effects don't show.
/// </summary>
public sealed class UIParticleWidget : Widget
{
    readonly ScreenDepth _renders = new();

    /// <summary>Looks anew for what hangs below.</summary>
    public void initComponent() => _renders.Collect(Node);

    protected override bool Apart => true;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        initComponent();
    }

    protected override void OnLateStep()
    {
        if (DrawCall is { } call) _renders.SetQueue(call.Queue);
        _renders.SetShown(Panel?.Shows(Node.Position) ?? true);
    }
}
