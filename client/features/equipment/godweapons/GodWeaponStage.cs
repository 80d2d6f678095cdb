using Engine.UI;

/// <summary>Shows a god weapon with its effects in the model view of its node.</summary>
public sealed class GodWeaponStage : Component
{
    readonly List<Node> lsEffect = [];
    GodWeaponPrototype? lastModel;

    /// <summary>The row that is shown already stays as the player has turned it.</summary>
    public void ShowGodWeaponModel(GodWeaponPrototype gwp)
    {
        if (gwp == lastModel || gwp.Model == "") return;
        lastModel = gwp;
        lsEffect.ForEach(UIParticleController.StopAt);
        var view = Node.Get<ModelView>()!;
        if (view.Show(gwp.Model) is not { } weapon)
        {
            LogCtrl.Error("神器模型初始化失败");
            return;
        }
        (weapon.LocalPosition, weapon.LocalRotation) = (gwp.Position, gwp.Rotation);
        foreach (var (index, id) in gwp.Effects.Index())
        {
            // Beside the model, not below it: that goes back to its pool.
            if (index == lsEffect.Count) lsEffect.Add(new("effect"));
            lsEffect[index].SetParent(view.stand, keepWorld: false);
            (lsEffect[index].LocalPosition, lsEffect[index].LocalRotation) = (gwp.Position, gwp.Rotation);
            var player = lsEffect[index].Need<UIParticleController>();
            player.TargetPanel = Node.GetAbove<Panel>();
            if (PrototypeManager.Instance.GetPrototype<ParticelPrototype>(id) is { } effect) player.Play(effect);
        }
    }
}
