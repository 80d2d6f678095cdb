namespace Engine.UI;

/// <summary>Widens its widget when a text needs more room than it has, as a sign does for a long title.</summary>
public sealed class FitToText : Component
{
    float least;

    [Setting] public Label? Text { get; set; }

    /// <summary>What stays free on each side of the text.</summary>
    [Setting] public float Margin { get; set; }

    protected override void OnWake() => least = Node.Get<Widget>()?.Width ?? 0;

    protected override void OnLateStep()
    {
        if (Text is { } label) Node.Get<Widget>()?.Width = Math.Max(least, label.PrintedSize.X + 2 * Margin);
    }
}
