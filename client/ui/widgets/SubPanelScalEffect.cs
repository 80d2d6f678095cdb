using Engine.UI;

/// <summary>How a window comes and goes: it grows the last little bit while it becomes visible, and leaves faster.</summary>
public sealed class SubPanelScalEffect : Component
{
    const float small = .96f;

    [Setting] public float showTime { get; set; } = .18f;
    [Setting] public float hideTime { get; set; } = .12f;
    [Setting] public Curve showanimationCurve { get; set; } = Curve.In;
    [Setting] public Curve hideanimationCurve { get; set; } = Curve.Out;

    public void StartPlay(Action? finished = null)
    {
        AudioManager.Instance.Play(EnumCue.WindowOpens);
        Node.LocalScale = new(small, small, 1);
        Play(showTime, showanimationCurve, from: 0, to: 1, 1, finished);
    }

    /// <summary>The callback comes at once when nobody sees the window.</summary>
    public void HideAndClose(Action finished)
    {
        if (!Node.ActiveInTree)
        {
            finished();
            return;
        }
        AudioManager.Instance.Play(EnumCue.WindowCloses);
        Play(hideTime, hideanimationCurve, from: 1, to: 0, small, finished);
    }

    /// <summary>Ends a screen, and lets its picture fade: nothing in it is alive any more when this frame is over.</summary>
    public void LeaveBehind(Node screen)
    {
        screen.Name += " (closed)";
        var parts = screen.GetAllBelow<Component>(inactiveToo: true);
        for (int i = parts.Count - 1; i >= 0; i--)
            if (parts[i] is not Visual) parts[i].Destroy();
        HideAndClose(() => screen.Destroy());
    }

    void Play(float seconds, Curve curve, float from, float to, float scale, Action? finished)
    {
        Fade(Node, seconds, curve, from, to);
        // a mask that doesn't hang below this window fades with it
        if (Node.GetAbove<UIMessageBlock>() is { maskWidget: { } mask } block && block.Node != Node)
            Fade(mask.Node, seconds, curve, from * mask.Alpha, to * mask.Alpha);
        var twScal = TweenScale.Begin(Node, seconds, new(scale, scale, 1));
        twScal.Curve = curve;
        if (finished is not null) twScal.SetFinished(_ => finished());
    }

    static void Fade(Node node, float seconds, Curve curve, float from, float to)
    {
        var fading = TweenAlpha.Begin(node, seconds, to);
        (fading.Curve, fading.From, fading.Value) = (curve, from, from);
    }
}
