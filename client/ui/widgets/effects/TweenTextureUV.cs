using Engine.UI;

/// <summary>Slides a texture across its widget, as a light that sweeps over a button.</summary>
public sealed class TweenTextureUV : Tween
{
    Picture? mWidget;

    /// <summary>The part of the texture that shows at the start and at the end: left, bottom, width, height.</summary>
    [Setting] public Vector4 from { get; set; } = new(0, 0, 1, 1);

    [Setting] public Vector4 to { get; set; } = new(0, 0, 1, 1);

    public Vector4 value
    {
        get => cachedWidget?.Uv ?? default;
        set
        {
            if (cachedWidget is { } widget) widget.Uv = value;
        }
    }

    public Picture? cachedWidget => mWidget ??= Node.Get<Picture>();

    protected override void OnUpdate(float factor, bool isFinished) => value = Vector4.Lerp(from, to, factor);
}
