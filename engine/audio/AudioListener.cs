namespace Engine;

/// <summary>The ears: where they are decides how near and from which side sounds come. The last one that was enabled hears.</summary>
public sealed class AudioListener : Component
{
    static readonly List<AudioListener> enabled = [];

    public static AudioListener? Current => enabled.Count == 0 ? null : enabled[^1];

    protected override void OnEnabled() => enabled.Add(this);

    protected override void OnDisabled() => enabled.Remove(this);
}
