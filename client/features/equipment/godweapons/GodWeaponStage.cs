/// <summary>Shows a god weapon with its effects in the model view of its node.</summary>
public sealed class GodWeaponStage : Component
{
    GodWeaponPrototype? lastModel;

    /// <summary>The row that is shown already stays as the player has turned it.</summary>
    public void ShowGodWeaponModel(GodWeaponPrototype gwp)
    {
        if (gwp == lastModel || gwp.Model == "") return;
        lastModel = gwp;
        var view = Node.Get<ModelView>()!;
        if (view.Show(gwp.Model) is not { } objWeapon)
        {
            LogCtrl.Error("神器模型初始化失败");
            return;
        }
        (objWeapon.LocalPosition, objWeapon.LocalRotation) = (gwp.Position, gwp.Rotation);
        view.ShowEffects(gwp.Effects);
    }
}
