using System.Numerics;

namespace Engine.UI;

/// <summary>Gives its widget the size of the window, as masks and backgrounds need it.</summary>
public sealed class Stretch : Component
{
    [Setting] public bool Wide { get; set; } = true;
    [Setting] public bool High { get; set; } = true;

    /// <summary>Grows both sides alike until the window is covered, so that a picture keeps its shape.</summary>
    [Setting] public bool KeepShape { get; set; }

    /// <summary>How far it reaches beyond the window on each side, for what is shown a little smaller at times.</summary>
    [Setting] public Vector2 Margin { get; set; }

    public void Fit()
    {
        if (UIRoot.Current is not { } root || Node.Get<Widget>() is not { } widget) return;
        if (KeepShape && widget.Width > 0 && widget.Height > 0) widget.Size *= Math.Max(root.Width / widget.Width, root.Height / widget.Height);
        else widget.Size = new(Wide ? root.Width + Margin.X * 2 : widget.Width, High ? root.Height + Margin.Y * 2 : widget.Height);
    }

    protected override void OnEnabled() => Fit();
    protected override void OnLateStep() => Fit();
}
