using Engine.UI;

/// <summary>Makes the icon of a reward stand out.</summary>
public static class RewardShine
{
    /// <param name="effectId">0 for none.</param>
    public static void Shine(this CommonIcon icon, int effectId)
    {
        var middle = icon.TxIcon!.Node;
        if (effectId == 0 || PrototypeManager.Instance.GetPrototype<ParticelPrototype>(effectId) is not { } effect)
        {
            UIParticleController.StopAt(middle);
            return;
        }
        var player = middle.Need<UIParticleController>();
        player.TargetPanel = middle.GetAbove<Panel>();
        player.Play(effect);
    }
}
