/// <summary>An NPC's option that opens the team's window on the hardest of its row's targets that suits the player's level.</summary>
public sealed class InteractConditionQuickTeam : InteractConditionBase
{
    static int Level => EntityManager.User?.level ?? 0;

    TeamTargetPrototype? Target => XmlUtil.ParseString<int>(InteractData.StrParam, XmlUtil.Commas)
        .Select(TeamTargetPrototype.Of).OfType<TeamTargetPrototype>()
        .Where(static row => row.levelLimit <= Level && Level <= row.maxLimit)
        .MaxBy(static row => row.levelLimit);

    public override bool CanInteract() => Target is not null;

    public override void ExcuteSomthing()
    {
        CloseUI();
        if (Target is not { } target) return;
        if (target is not { type: (int)EnumTeamTargetType.Identity, SuitsUser: false })
            TeamModule.Instance.OpenTeamUIToTarget(target.PrototypeId);
        else if (IdentityManager.Instance.HasIdentity) MessageTipsManager.ShowMessage(LangStringDefine.Team_YouIdentityNotMatchTeam);
        else IdentityManager.AskToChoose();
    }
}
