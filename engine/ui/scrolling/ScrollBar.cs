using System.Numerics;

namespace Engine.UI;

/// <summary>Shows which part of a scroll view's content can be seen, and scrolls it when dragged. 0 is the start.</summary>
public sealed class ScrollBar : Component, IPointerTarget
{
    const float Shortest = 32;

    float place, part = 1;
    float held;         // from the thumb's middle to where the pointer has taken it

    [Setting] public Widget? Thumb { get; set; }
    [Setting] public bool Vertical { get; set; } = true;

    /// <summary>Hidden while all can be seen.</summary>
    [Setting] public bool HidesWhenUseless { get; set; } = true;

    /// <summary>Called with the new place when the player drags the bar.</summary>
    public Action<float>? Moved { get; set; }

    /// <summary>Where the view stands, 0 to 1, and how much of the content it shows.</summary>
    public void Show(float newPlace, float newPart)
    {
        place = float.IsFinite(newPlace) ? Math.Clamp(newPlace, 0, 1) : 0;
        part = float.IsFinite(newPart) ? Math.Clamp(newPart, 0, 1) : 1;
        if (Thumb is not { } thumb || Node.Get<Widget>() is not { } track) return;
        thumb.Node.Active = track.Enabled = part < 1 || !HidesWhenUseless;
        float length = Vertical ? track.Height : track.Width;
        float size = Math.Min(length, Math.Max(Shortest, length * part));
        float middle = size / 2 + (length - size) * place;
        if (Vertical) thumb.Height = size; else thumb.Width = size;
        var at = Vertical
            ? new Vector2((track.Min.X + track.Max.X) / 2, track.Max.Y - middle)
            : new Vector2(track.Min.X + middle, (track.Min.Y + track.Max.Y) / 2);
        thumb.Node.LocalPosition = new(at, thumb.Node.LocalPosition.Z);
    }

    public void OnPress(bool pressed)
    {
        if (!pressed || Thumb is not { } thumb) return;
        var off = Node.ToLocal(Pointers.Position) - thumb.Node.LocalPosition;
        var (from, length) = Vertical ? (off.Y, thumb.Height) : (off.X, thumb.Width);
        held = Math.Abs(from) <= length / 2 ? from : 0;     // a press beside the thumb brings its middle there
        Follow();
    }

    public void OnDrag(Vector2 delta) => Follow();

    void Follow()
    {
        if (Thumb is not { } thumb || Node.Get<Widget>() is not { } track || part >= 1) return;
        var point = Node.ToLocal(Pointers.Position);
        float length = Vertical ? track.Height - thumb.Height : track.Width - thumb.Width;
        float middle = Vertical ? track.Max.Y - (point.Y - held) : point.X - held - track.Min.X;
        float from = middle - (Vertical ? thumb.Height : thumb.Width) / 2;
        if (length > 0) Moved?.Invoke(Math.Clamp(from / length, 0, 1));
    }
}
