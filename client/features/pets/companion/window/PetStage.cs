/// <summary>Shows a form of a pet in the model view of its node.</summary>
public sealed class PetStage : Component
{
    const float perCent = .01f;

    PetBasisPrototype? lastModel;

    /// <summary>The form that is shown already stays as the player has turned it.</summary>
    public void Show(PetBasisPrototype? row, bool withEffects = true)
    {
        if (row is null || row == lastModel) return;
        lastModel = row;
        var view = Node.Get<ModelView>()!;
        if (view.Show(row.Model, row.Scale * perCent) is not { } pet)
        {
            LogCtrl.Debug("宠物模型初始化失败");
            return;
        }
        pet.LocalPosition = new(0, row.Height, 0);
        if (withEffects) view.ShowEffects(row.birthEffectList);
    }
}
