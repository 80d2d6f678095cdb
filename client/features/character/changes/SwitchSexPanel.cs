/// <summary>Despite its name, the identities again, of which a click marks one. The sex is changed in an NPC's talk.</summary>
public sealed class SwitchSexPanel : GetIdentityPanel
{
    public override void OnLoad()
    {
        base.OnLoad();
        var all = cards.Node.GetAllBelow<ChoiceCard>();
        foreach (var card in all) card.OnClick(() => all.ForEach(other => other.Selected = other == card));
    }
}
