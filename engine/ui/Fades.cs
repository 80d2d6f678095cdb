namespace Engine.UI;

/// <summary>Lets widgets pass from one look to the next within a moment instead of at once.</summary>
static class Fades
{
    const float Seconds = .1f;

    static readonly List<Widget> passing = [];

    /// <summary>A widget gets another look, or goes back to the one that it came from. One that nobody has seen yet just has it.</summary>
    public static void Begin(Widget widget, bool back)
    {
        if (widget.Pack == 0) return;
        if (widget.Passed == 1) passing.Add(widget);
        widget.Passed = back ? 1 - widget.Passed : 0;
    }

    public static void Step()
    {
        for (int i = passing.Count - 1; i >= 0; i--)
        {
            var widget = passing[i];
            widget.Passed = widget.Running ? Math.Min(1, widget.Passed + Clock.RealDelta / Seconds) : 1;
            widget.MarkChanged();
            if (widget.Passed == 1) passing.RemoveAt(i);
        }
    }

    public static void Finish()
    {
        foreach (var widget in passing) widget.Passed = 1;
        passing.Clear();
    }
}
