using Engine.UI;

/// <summary>The professions that the player can change to, beside his own.</summary>
public sealed class SwitchProfessionPanel : WindowUI
{
    [Child("Grid")] readonly Grid cards = null!;

    public override void OnLoad()
    {
        int? group = EntityManager.User?.professionData?.SwitchProfessionGroupId;
        cards.Show(ProfessionChoicePrototype.All.Where(row => row.SwitchProfessionGroupId == group));
    }
}
