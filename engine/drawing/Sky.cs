namespace Engine;

/// <summary>The sky above a scene, and with it the light, fog and colours of the hour.</summary>
public sealed class Sky : Component
{
    [Setting] public Mood Mood { get; set; } = new();

    /// <summary>Degrees by which the painted sky is turned; the sun stays where it is.</summary>
    [Setting] public float Rotation { get; set; }

    protected override void OnEnabled() => Stage.Sky = this;

    protected override void OnDisabled()
    {
        if (ReferenceEquals(Stage.Sky, this)) Stage.Sky = null;
    }
}
