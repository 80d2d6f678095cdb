/// <summary>A team's way in: the vote.</summary>
public sealed partial class DungeonModule : ITeamVote
{
    const EnumUIType voteScreen = EnumUIType.Panel_DungeonContractUI;

    void ITeamVote.Begin(string param)
    {
        TeamDungeonId = int.TryParse(param, out int id) ? id : 0;
        UIControlCenter.UIManager.CloseMutexUI(voteScreen);       // a vote that is asked anew starts its clock anew
        UIControlCenter.UIManager.OpenMutexUI(voteScreen, [EnumConfirmType.TeamDungeon]);
    }

    void ITeamVote.Fail()
    {
        UIControlCenter.UIManager.GetUI<DungeonContractUI>(voteScreen)?.Fail();
        UIControlCenter.UIManager.CloseMutexUI(voteScreen);
    }

    void ITeamVote.Complete()
    {
        if (TeamModule.PlayerIsCaptain()) SendDungeonEnter(TeamDungeonId, Enter);
        UIControlCenter.UIManager.CloseMutexUI(voteScreen);
    }

    protected override void OnLoad()
    {
        TeamConfirmManager.Instance.Kinds[EnumConfirmType.TeamDungeon] = this;
        base.OnLoad();
    }
}
