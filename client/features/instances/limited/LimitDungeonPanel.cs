/*
 * Offers the trial alone or with a team, and lists the reward tiers. Refresh draws attempts and
 * tiers from LimitDungeonModule and is tied to LIMIT_DUNGEON_REFRESH. Each entry button works out
 * a reason to refuse, or null, and passes it with its request to Enter, which either shows the
 * reason or closes the window and sends.
 */
using Engine.UI;
using static EnumSceneType;

/// <summary>The two ways into the trial, and what the places of its ranking earn.</summary>
public sealed class LimitDungeonPanel : WindowUI
{
    [Child("single/desc")] readonly Label m_lab_challengeTimes = null!;
    [Child("single/singleBtn")] readonly Button m_btn_single = null!;
    [Child("team/itemListView")] readonly CellList m_listView_item = null!;
    [Child("team/tipsBtn")] readonly Button m_btn_tips = null!;
    [Child("team/teamBtn")] readonly Button m_btn_team = null!;
    [Child("team/rankBtn")] readonly Button m_btn_rank = null!;

    static LimitDungeonModule Module => LimitDungeonModule.Instance;

    static EnumSceneType SceneType => SceneParamManager.Instance.GetCurrentType();

    public override void OnLoad()
    {
        m_btn_single.OnClick(OnSingleDungeonBtnClicked);
        m_btn_team.OnClick(OnTeamDungeonBtnClicked);
        m_btn_rank.OnClick(OnRankBtnClicked);
        m_btn_tips.OnClick(OnTipsBtnClicked);
        this.Follow(Refresh, NotificationNames.LIMIT_DUNGEON_REFRESH);
    }

    void Refresh()
    {
        m_lab_challengeTimes.Text = Lang.LimitDungeon_Attempts.With(Module.GetRemainChallengeTimes(), Module.GetTotalChallengTimes());
        m_listView_item.Show(Module.GetAllPrototype());
    }

    static void OnRankBtnClicked() => Screens.OpenMutexUI(EnumUIType.LimitDungeonRankUI, [LimitDungeonModule.Id]);

    static void OnTipsBtnClicked() => CharacterHelp.ShowHelpNote(Module.GetTipTitle(), Module.GetTipDesc());

    /// <summary>
    /// The first reason that holds is the one shown: a player with no attempts left reads that,
    /// even if he is already inside.
    /// </summary>
    void OnSingleDungeonBtnClicked() => Enter(LimitDungeonModule.SendMsgToCGActDungeonEnter,
        Module.GetRemainChallengeTimes() < 1 ? LangStringDefine.LimitDungeon_NoAttempts
        : SceneType is SingleLimitDungeon ? LangStringDefine.LimitDungeon_AlreadyIn
        : SceneType is MultiLimitDungeon or ClimbTower or TeamClimb ? LangStringDefine.LimitDungeon_LeaveFirst : null);

    /// <summary>
    /// Membership is tested before captaincy, so a player without a team is told to find one and
    /// not that only captains may enter. The remaining attempts play no part, as they count runs
    /// alone.
    /// </summary>
    void OnTeamDungeonBtnClicked() => Enter(LimitDungeonModule.SendMsgToCGActDungeonTeamEnter,
        !TeamModule.Instance.IsInTeam ? LangStringDefine.LimitDungeon_NeedsTeam
        : !TeamModule.Instance.IsCaptain ? LangStringDefine.TeamTower_OnlyCaptain
        : SceneType is MultiLimitDungeon ? LangStringDefine.LimitDungeon_TeamAlreadyIn
        : SceneType is SingleLimitDungeon or ClimbTower or TeamClimb ? LangStringDefine.LimitDungeon_TeamLeaveFirst : null);

    /// <summary>
    /// A refusal is the id of the message to show, and the window then stays open; null lets the
    /// request go out.
    /// </summary>
    void Enter(Action send, int? refusal)
    {
        const float secondsToClose = .1f;
        if (refusal is { } tip)
        {
            MessageTipsManager.ShowMessage(tip);
            return;
        }
        Close();
        // The request leaves a tenth of a second after the window closes. Both callers pass static
        // methods of the module, so it needs nothing from the closed window.
        Timer.Start(secondsToClose, send);
    }
}
