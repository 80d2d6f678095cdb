namespace Engine;

/// <summary>Something made of light or smoke: it has no mesh but adds its pictures anew for every view.</summary>
public abstract class EffectSource : Component
{
    /// <summary>In a screen: its place among widgets and models, as <see cref="Renderer.Queue"/>.</summary>
    [Setting] public int Queue { get; set; } = 3000;

    /// <summary>In a screen: whether it is cut off where the panel above it ends.</summary>
    public bool Clipped { get; set; } = true;

    /// <summary>Adds the pictures of this moment.</summary>
    public abstract void Draw(EffectBuffer buffer);

    protected override void OnEnabled() => Stage.Effects.Add(this);
    protected override void OnDisabled() => Stage.Effects.Remove(this);
}
