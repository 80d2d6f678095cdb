using Engine.UI;

/// <summary>A team's way in: the captain's check, and the vote.</summary>
public sealed partial class DungeonModule : ITeamVote
{
    const EnumUIType voteScreen = EnumUIType.Panel_DungeonContractUI;

    static int TeamSize => TeamModule.Instance.TeamMemberCount;

    void ITeamVote.Begin(string param)
    {
        TeamDungeonId = int.TryParse(param, out int id) ? id : 0;
        Screens.CloseMutexUI(voteScreen);       // a vote that is asked anew starts its clock anew
        Screens.OpenMutexUI(voteScreen, [EnumConfirmType.TeamDungeon]);
    }

    void ITeamVote.Fail()
    {
        Screens.GetUI<DungeonContractUI>(voteScreen)?.Fail();
        Screens.CloseMutexUI(voteScreen);
    }

    void ITeamVote.Complete()
    {
        if (TeamModule.PlayerIsCaptain()) SendDungeonEnter(TeamDungeonId, Enter);
        Screens.CloseMutexUI(voteScreen);
    }

    protected override void OnLoad() => TeamConfirmManager.Instance.Kinds[EnumConfirmType.TeamDungeon] = this;

    static void CheckTeam(DungeonPrototype row, Action<bool> callback)
    {
        var members = TeamModule.Instance.CurrentTeamMemberList;
        long power = members.Sum(static member => (long)member.FightValue);
        if (!TeamModule.PlayerIsCaptain()) Refuse(callback, LangStringDefine.Dungeon_CaptainLeads, row.MiniNum);
        else if (TeamSize < row.MiniNum) Refuse(callback, LangStringDefine.Dungeon_TooFew, row.MiniNum);
        else if (members.FirstOrDefault(member => member.Level < row.Level) is { } low)
            Refuse(callback, LangStringDefine.Dungeon_MemberTooLow, Markup.Literal(low.NickName));
        else if (power >= row.Fighting) callback(true);
        else Warn(callback, Lang.Dungeon_TeamIsWeak.With(row.Name, row.Fighting, power));
    }
}
