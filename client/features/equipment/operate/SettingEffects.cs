using Engine.UI;

/// <summary>Plays the effect that a setting names at a node of a screen.</summary>
public static class SettingEffects
{
    /// <summary>A setting that names no effect shows nothing.</summary>
    public static void PlayEffectOf(this Node anchor, int setting)
    {
        if (PrototypeManager.Instance.GetPrototype<ParticelPrototype>(SystemPrototype.GetIntParam(setting)) is not { } row) return;
        var player = anchor.Need<UIParticleController>();
        player.TargetPanel ??= anchor.GetAbove<Panel>();
        player.Play(row);
    }

    public static void StopEffect(this Node anchor) => anchor.Get<UIParticleController>()?.Stop();
}
