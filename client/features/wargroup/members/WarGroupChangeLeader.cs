using Engine.UI;

/// <summary>Hands the group over to a member.</summary>
public sealed class WarGroupChangeLeader : PlayerBF
{
    protected override bool CanShowButton() => PlayerId is not null && WarGroupManager.Instance.IsChairman();

    protected override void Do(long playerId)
    {
        if (WarGroupManager.Instance.GetMemberData(playerId) is not { } member) return;
        var (group, next) = (Markup.Literal(WarGroupManager.Instance.warGroupname), Markup.Literal(member.Name));
        Question.Ask(Lang.WARGROUP_CHANGELEADER_CONFIRM.With(group, next),
            () => WarGroupModule.SendWarGroupChangePosRequest(playerId, WarGroupPowerPrototype.leaderId));
    }
}
