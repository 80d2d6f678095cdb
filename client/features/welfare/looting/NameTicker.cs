using Engine.UI;

/// <summary>Lines that roll upwards without end, once there are enough of them to fill their panel.</summary>
public sealed class NameTicker : Component
{
    const int linesInSight = 5;
    const float linesPerSecond = .5f;

    [Child("Grid")] readonly Grid grid = null!;

    int childCount;
    float? top;

    /// <summary>In lines.</summary>
    public float Rolled { get; private set; }

    /// <summary>The first lines stand again behind the last, so that nobody sees the roll begin anew.</summary>
    public void Show(IReadOnlyList<string> lines)
    {
        childCount = lines.Count;
        grid.Show(lines.Concat(lines.Take(childCount < linesInSight ? 0 : linesInSight)), (Label label, string line) => label.Text = line);
        Roll(0);
    }

    protected override void OnStep() => Roll(Clock.Delta * linesPerSecond);

    void Roll(float lines)
    {
        top ??= grid.Node.LocalPosition.Y;
        Rolled = childCount < linesInSight ? 0 : (Rolled + lines) % childCount;
        grid.Node.LocalPosition = grid.Node.LocalPosition with { Y = top.Value + Rolled * grid.CellHeight };
    }
}
