using Engine.UI;

/// <summary>
/// Stands for effects and models among the widgets of a panel: what hangs below its node is drawn at the widget's depth,
/// is cut off where the panel clips, and shrinks in a narrow window.
/// </summary>
public class UIParticleWidget : Widget
{
    const float usualShape = 16 / 9f;

    private protected readonly ScreenDepth _renders = new();

    /// <summary>Looks anew for what hangs below.</summary>
    public void initComponent() => _renders.Collect(Node);

    public static float GetScale() => Math.Min(1, (float)Runtime.Devices.Screen.Width / Runtime.Devices.Screen.Height / usualShape);

    public virtual void updataDepth()
    {
        if (DrawCall is { } call) _renders.UpdateDepth(call.Queue);
    }

    protected override bool Apart => true;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        initComponent();
        Runtime.BeforeDrawing += updataDepth;
    }

    protected override void OnDisabled()
    {
        Runtime.BeforeDrawing -= updataDepth;
        base.OnDisabled();
    }

    protected override void OnLateStep() => _renders.UpdateScale(GetScale());
}
