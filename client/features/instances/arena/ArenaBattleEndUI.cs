/*
 * Shows the outcome of an arena fight and then takes the player out. SetUI fixes both ranks and
 * the points before OnLoad fills the labels from the history it was given. Two routines then run
 * side by side: one moves the bar, the other swaps the badge and name if the rank has changed. The
 * button and the end of the countdown both go through leave, which sends the request, while a
 * change of scene only closes the window.
 */
using System.Collections;
using Engine.UI;

/// <summary>How a fight has ended: the bar runs from the old points to the new ones, into another rank if need be.</summary>
public sealed class ArenaBattleEndUI : WindowUI
{
    const int rankUpEffect = 773;       // a setting
    const long millisecondsToStay = 10_000;
    const float secondsToNewRank = .5f;

    [Child("parent/icon")] readonly Picture txIcon = null!;
    [Child("parent/name")] readonly Label lblName = null!;
    [Child("pb")] readonly ProgressBar pb = null!;
    [Child("score")] readonly Label lblScore = null!;
    [Child("result")] readonly Label lblResult = null!;
    [Child("rewardItem")] readonly Node goReward = null!;
    [Child("rewardItem/gd")] readonly Grid gd = null!;
    [Child("reward")] readonly Label lblReward = null!;
    [Child("btn")] readonly Button btnLeave = null!;
    [Child("btn/Label")] readonly Label lblBtn = null!;
    [Child("effect")] readonly Node goEffect = null!;
    [Child("min")] readonly Label lblMin = null!;
    [Child("max")] readonly Label lblMax = null!;

    ArenaRankPrototype? curRank, newRank;
    /// <summary>
    /// The total after the fight; refreshUI reckons the former one back from it.
    /// </summary>
    int points;

    /// <summary>Taken now: the record with the new rank follows at once.</summary>
    public override void SetUI(object?[] uiParams)
    {
        // Without a former rank the result stands in for it, so both are the same and no change of
        // rank is played.
        var arena = ArenaModule.Instance;
        (curRank, newRank, points) = (arena.Rank ?? arena.GetRankResult(), arena.GetRankResult(), arena.ArenaData?.Point ?? 0);
    }

    public override void OnLoad()
    {
        btnLeave.OnClick(leave);
        this.Listen(NotificationNames.CHANGE_SCENE, Close);     // a broken line takes him out unasked
        Countdown.Begin(lblBtn, TimeManager.GetTimeStamp() + millisecondsToStay,
            left => Lang.Arena_LeaveIn.With(left / TimeSpan.MillisecondsPerSecond), leave);
        // Without a history, or with an empty one, only the countdown and the button work.
        if (Param<GCBattleHistory>(0) is { battleInfoList: [var fight, ..] } history) refreshUI(history, fight);
    }

    void refreshUI(GCBattleHistory history, BattleInfo fight)
    {
        bool won = ArenaModule.IsWon(fight);
        string colour = won ? "[8FF37C]" : "[FF8D78]";
        lblResult.Text = $"{colour}{ArenaModule.ResultText(fight)}[-]";
        lblScore.Text = $"{points} ({colour}{(won ? '+' : '-')}{fight.Point}[-])";
        lblReward.Text = $"{fight.rewardList.FirstOrDefault()?.Num ?? 0}";
        goReward.Active = history.rewardsList.Count > 0;
        gd.Show(history.rewardsList, (CommonIcon icon, ArenaReward reward) =>
            icon.Init(reward.Bid, reward.Sid, reward.Num, totalNum: 1, isShowTouchTips: false));
        // With no rank there are no bounds to measure the bar against, so it is left alone.
        if (curRank is null) return;
        ShowRank(curRank);
        // Undoes the fight: with 120 points after a win of 15 the bar starts at the share of 105,
        // after a loss of 15 at that of 135. It must be set before the routine starts, which moves
        // on from the present value.
        pb.Value = curRank.ShareOf(won ? points - fight.Point : points + fight.Point);
        var reached = newRank ?? curRank;
        StartRoutine(tweenProgressBar(curRank, reached));
        if (reached != curRank) StartRoutine(changeRank(reached, isUp: reached.PrototypeId > curRank.PrototypeId));
    }

    IEnumerator tweenProgressBar(ArenaRankPrototype before, ArenaRankPrototype after)
    {
        if (after != before)
        {
            // On the way up the bar fills to 1, jumps to 0 and runs on to the new share; on the
            // way down it empties to 0 and jumps to 1. From .8 to .3 of the next rank it covers .2
            // and .3, half a second in all. Several ranks at once still give one jump.
            float end = after.PrototypeId > before.PrototypeId ? 1 : 0;
            while (MoveBar(end)) yield return null;
            pb.Value = 1 - end;
        }
        while (MoveBar(after.ShareOf(points))) yield return null;
    }

    /// <summary>A whole length takes a second. False when it is there.</summary>
    bool MoveBar(float goal)
    {
        float way = goal - pb.Value;
        // The last step is cut to the goal: at .95 with a frame of .1 s the bar lands on 1 instead
        // of passing it and swinging back.
        bool arrives = Math.Abs(way) <= Clock.Delta;
        pb.Value = arrives ? goal : pb.Value + Math.Sign(way) * Clock.Delta;
        return !arrives;
    }

    IEnumerator changeRank(ArenaRankPrototype rank, bool isUp)
    {
        if (isUp) UIParticleController.PlaySetting(goEffect, rankUpEffect);
        // The old rank stays readable meanwhile; the wait is fixed and doesn't follow the bar.
        yield return Wait.Seconds(secondsToNewRank);
        ShowRank(rank);
    }

    void ShowRank(ArenaRankPrototype rank)
    {
        // A rank whose Max is below 1 shows no upper bound.
        Utilities.SetItemIcon(txIcon, rank.Icon, makePix: false);
        (lblName.Text, lblMin.Text, lblMax.Text) = (rank.Name, $"{rank.Min}", rank.Max < 1 ? "" : $"{rank.Max}");
    }

    void leave()
    {
        // Stopped first, so that the countdown can't call leave again after the button has.
        Countdown.Stop(lblBtn);
        Close();
        ArenaModule.SendCGLeaveArena();
    }
}
