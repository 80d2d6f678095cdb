using Engine.UI;

/// <summary>The vote on entering a dungeon. A member may go along only to assist; who says nothing goes along.</summary>
public sealed class DungeonContractUI : TeamVoteUI
{
    const int agreeSound = 2500;

    [Child("titleTemplate/title")] readonly Label _title = null!;
    [Child("Content/title2")] readonly Label _title2 = null!;
    [Child("Content/time")] readonly Label _labTime = null!;
    [Child("Content/fight")] readonly Label _labFight = null!;
    [Child("Content/num")] readonly Label _labNum = null!;
    [Child("Content/cb")] readonly Toggle _tgFight = null!;
    [Child("Content/pb")] readonly ProgressBar pb = null!;
    [Child("Content/waiting")] readonly Label waiting = null!;

    readonly HashSet<long> heard = [];

    static DungeonPrototype? Dungeon => DungeonPrototype.Of(ModuleHelper.dungeonModule?.TeamDungeonId ?? 0);

    static int RunsLeft => ActivityManager.Instance.GetActivityInfo(Dungeon?.ActivityId ?? 0)?.GetRemainNum() ?? 0;

    /// <summary>The run counts for him.</summary>
    bool isFight => !_tgFight.Value;

    protected override void LoadTypeContent()
    {
        if (_confirmType != EnumConfirmType.TeamDungeon || Dungeon is not { } row) return;
        (_title.Text, _labFight.Text, _labNum.Text) = (row.Name, $"{row.Fighting}", $"{RunsLeft}");
        _title2.Node.Active = _tgFight.Node.Active = !TeamModule.PlayerIsCaptain();
        _tgFight.OnClick(onTgChange);
    }

    protected override void ShowTime(int seconds, bool hasAgreed)
    {
        (_labTime.Text, waiting.Node.Active) = ($"{seconds}", hasAgreed);
        pb.ShowShare(seconds, countTime);
    }

    protected override void ShowMember(RunBusinessMemberItem item, TeamMember member)
    {
        base.ShowMember(item, member);
        if (TeamConfirmModule.Instance.GetMemberState(member.PlayerID) == EnumWaitState.Agree && heard.Add(member.PlayerID))
            AudioManager.Instance.PlayAudio(agreeSound);
    }

    protected override void EventClickbtnOK()
    {
        if (isFight && RunsLeft == 0) MessageTipsManager.ShowMessage(LangStringDefine.Dungeon_AssistInstead);
        else Agree();
    }

    protected override void OnTimeOut()
    {
        Agree();
        Close();
    }

    void onTgChange() => MessageTipsManager.ShowMessage(isFight ? LangStringDefine.Dungeon_Counts : LangStringDefine.Dungeon_Assists);

    void Agree() => TeamConfirmModule.SendCGConfirmResult(_confirmType, EnumWaitState.Agree, isFight ? "0" : "1");
}
