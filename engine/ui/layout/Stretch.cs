using System.Numerics;

namespace Engine.UI;

/// <summary>Gives its widget the size of the window, or of another widget, as masks and backgrounds need it.</summary>
public sealed class Stretch : Component
{
    [Setting] public bool Wide { get; set; } = true;
    [Setting] public bool High { get; set; } = true;

    /// <summary>Grows both sides alike until the window is covered, so that a picture keeps its shape.</summary>
    [Setting] public bool KeepShape { get; set; }

    /// <summary>How far it reaches beyond that on each side.</summary>
    [Setting] public Vector2 Margin { get; set; }

    /// <summary>None: the window.</summary>
    [Setting] public Widget? Container { get; set; }

    public void Fit()
    {
        if (UIRoot.Current is not { } root || Node.Get<Widget>() is not { } widget) return;
        var whole = Container is { } container && container != null ? container.Size : new(root.Width, root.Height);
        if (KeepShape && widget.Width > 0 && widget.Height > 0) widget.Size *= Math.Max(whole.X / widget.Width, whole.Y / widget.Height);
        else widget.Size = new(Wide ? whole.X + Margin.X * 2 : widget.Width, High ? whole.Y + Margin.Y * 2 : widget.Height);
    }

    protected override void OnEnabled() => Fit();
    protected override void OnLateStep() => Fit();
}
