using Engine.UI;

/// <summary>Shines on the page of the smith on which something was done to a piece. It belongs on the page's own node.</summary>
[Control("EquipOperate_Strengthen"), Control("EquipOperate_Refine"), Control("EquipOperate_Forge")]
public sealed class PieceLight : Component
{
    /// <summary>Setting: a flash on the piece itself.</summary>
    public const int Flash = 754;

    [Child("effect")] readonly Node goEffect = null!;
    [Child("goEffect2")] readonly Node goEffect2 = null!;

    public void Shine(int setting, bool withFlash = true)
    {
        UIParticleController.PlaySetting(goEffect, setting);
        if (withFlash) UIParticleController.PlaySetting(goEffect2, Flash);
    }

    protected override void OnDisabled()
    {
        UIParticleController.StopAt(goEffect);
        UIParticleController.StopAt(goEffect2);
    }
}
