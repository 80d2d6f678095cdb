using System.Numerics;

namespace Engine.UI;

/// <summary>Shows a value from 0 to 1 by a sprite that fills and a mark that moves along.</summary>
public class ProgressBar : Component
{
    float value;

    [Setting] public Sprite? Fill { get; set; }

    /// <summary>Stands at the value's place along the bar's widget.</summary>
    [Setting] public Widget? Thumb { get; set; }

    /// <summary>From bottom to top instead of from left to right.</summary>
    [Setting] public bool Vertical { get; set; }

    /// <summary>0 to 1; setting it tells the listeners.</summary>
    [Setting]
    public float Value
    {
        get => value;
        set
        {
            value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (this.value == value) return;
            this.value = value;
            Refresh();
            Changed?.Invoke(value);
        }
    }

    public event Action<float>? Changed;

    /// <summary>Shows the value by the parts of the bar.</summary>
    public virtual void Refresh()
    {
        if (Fill is { } fill) fill.FillAmount = value;
        if (Thumb is not { } thumb || Track is not { } track) return;
        var place = track.Min + track.Size * (Vertical ? new Vector2(.5f, value) : new Vector2(value, .5f));
        thumb.Node.LocalPosition = new(place, thumb.Node.LocalPosition.Z);
    }

    protected Widget? Track => Node?.Get<Widget>();

    protected override void OnEnabled() => Refresh();
}
