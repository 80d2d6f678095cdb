using System.Numerics;

namespace Engine.UI;

/// <summary>A bar whose value the player drags.</summary>
public class Slider : ProgressBar, IPointerTarget
{
    /// <summary>Places where it comes to rest, both ends included; 0 for any place.</summary>
    [Setting] public int Steps { get; set; }

    public virtual void OnPress(bool pressed)
    {
        if (pressed) Follow();
    }

    public virtual void OnDrag(Vector2 delta) => Follow();

    void Follow()
    {
        if (Track is not { } track) return;
        var point = Node.ToLocal(Pointers.Position);
        float part = Vertical ? (point.Y - track.Min.Y) / track.Height : (point.X - track.Min.X) / track.Width;
        Value = Steps > 1 ? MathF.Round(part * (Steps - 1)) / (Steps - 1) : part;
    }
}
