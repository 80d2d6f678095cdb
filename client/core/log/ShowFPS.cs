/*
 * Averages the frame rate over spans of real time: OnStart builds the label and opens the first
 * span, and OnStep counts frames until the span is over, writes the result and opens the next.
 */
using Engine.UI;

/// <summary>Shows in the upper left corner how many frames there are a second, for testers.</summary>
public sealed class ShowFPS : Component
{
    double f_LastInterval;
    int i_Frames;
    Label? label;

    /// <summary>The one that started last.</summary>
    public static ShowFPS? Instance { get; private set; }

    /// <summary>Seconds that are measured together.</summary>
    [Setting] public float f_UpdateInterval = .5f;

    public float Fps { get; private set; }

    protected override void OnStart()
    {
        (Instance, f_LastInterval, i_Frames) = (this, Clock.RealTime, 0);
        var page = new Node(nameof(ShowFPS), UIRoot.Current!.Node) { Layer = GameLayer.UI };
        page.Add<Panel>().Depth = ShowGameLog.Depth;
        label = page.AddWidget<Label>();
        (label.Pivot, label.FontSize, label.Colour) = (Pivot.TopLeft, 15, new(1, 0, 0));
        label.Node.Add<Anchor>().Side = Pivot.TopLeft;
    }

    protected override void OnStep()
    {
        i_Frames++;
        double now = Clock.RealTime;
        if (now <= f_LastInterval + f_UpdateInterval) return;
        // Divides by the time that really passed, as a span ends a little late: 31 steps in 0.52 s
        // give 59.62, where dividing by 0.5 would show 62.
        Fps = (float)(i_Frames / (now - f_LastInterval));
        (i_Frames, f_LastInterval) = (0, now);
        label!.Text = $"FPS:{Fps:f2}";
    }

    protected override void OnEnabled() => Utilities.SetActive(label, true);

    protected override void OnDisabled() => Utilities.SetActive(label, false);
}
