using Engine.UI;

/// <summary>Asks the team to set out with the loaded car, on the leg that its row names.</summary>
public sealed class InteractConditionFirstContract : InteractConditionBase
{
    static RunBusinessManager Run => RunBusinessManager.Instance;

    public override bool CanInteract() =>
        RunBusinessManager.Trades(IdentityManager.GetUserPkMode())
        && Run.RunState == EnumRunBusinessState.BuyCommodity && Run.HasCommodity();

    public override void ExcuteSomthing()
    {
        if (Number is { } leg && TeamIsHere())
        {
            RunBusinessManager.SetFirstPathId(leg);
            Run.StartFirstRunbusiness(EnumRunBusinessStartState.None);
        }
        CloseUI();
    }

    /// <summary>Offers to call those who aren't, unless they are on their way.</summary>
    static bool TeamIsHere()
    {
        var team = TeamModule.Instance;
        if (team.TeamMemberCount == 0)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.RunBusiness_NotTeam);
            return false;
        }
        var absent = team.CurrentTeamMemberList
            .Where(static member => !EntityManager.IsUser(member.PlayerID) && EntityManager.Instance.GetEntity(member.PlayerID) is null)
            .ToList();
        if (absent.Find(member => !team.IsTeammateFollow(member.PlayerID)) is { } straggler)
        {
            string question = Lang.RunBusiness_Team_NotNear.With(Markup.Literal(straggler.NickName));
            Question.Ask(question, team.SendCaptainCallFollow);
        }
        return absent is [];
    }
}
