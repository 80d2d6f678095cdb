/*
 * Collects log lines on whichever thread writes them and draws them in the component's own step.
 * Take queues a line and raises changed; OnStep sees the flag and rebuilds the text of the label
 * that OnStart made. Lines are taken only between OnEnabled and OnDisabled.
 */
using System.Collections.Concurrent;
using Engine.UI;

namespace GameLog;

/// <summary>Shows the last log lines over the game, for testers.</summary>
public sealed class InGameLog : Component
{
    const int most = 32;

    readonly ConcurrentQueue<string> lines = new();
    Label? text;
    volatile bool changed;

    protected override void OnEnabled()
    {
        Log.Written += Take;
        Show(true);
    }

    protected override void OnStart() => text = Make();

    protected override void OnStep()
    {
        if (!changed) return;
        // Lowered before the queue is read: a line that arrives during the join raises it again
        // and is drawn in a later step.
        changed = false;
        text!.Text = string.Join('\n', lines);
    }

    protected override void OnDisabled()
    {
        Log.Written -= Take;
        Show(false);
    }

    void Show(bool on)
    {
        // There is no label before OnStart has run. Its parent is the page, so the dark back is
        // switched along with the text.
        if (text != null) text!.Node.Parent!.Active = on;
    }

    /// <summary>Called from any thread.</summary>
    void Take(LogLevel level, string line)
    {
        lines.Enqueue(line.Split('\n', 2)[0]);
        while (lines.Count > most) lines.TryDequeue(out _);
        changed = true;
    }

    static Label Make()
    {
        var root = UIRoot.Current!;
        var page = new Node("InGameLog", root.Node) { Layer = GameLayer.UI };
        page.Add<Panel>().Depth = ShowGameLog.Depth;
        var back = page.Add<Solid>();
        (back.Size, back.Colour) = (new(root.Width, root.Height), new(0, 0, 0, .55f));
        var label = new Node("Lines",
            page) { Layer = GameLayer.UI, LocalPosition = new(-root.Width / 2 + 10, root.Height / 2 - 10, 0) }.Add<Label>();
        label.Pivot = Pivot.TopLeft;
        label.FontSize = 14;
        label.Plain = true;
        label.Fit = TextFit.Free;
        return label;
    }
}
