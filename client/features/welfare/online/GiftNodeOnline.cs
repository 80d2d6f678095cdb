/*
 * Shows the rewards for time online around a circle, with a hand that moves towards the next one.
 * Build makes one cell for each row of the table; Refresh fills them, picks the first reward not
 * yet taken as _nextData, and sets the clock. From then on EventTimeCountDown moves the hand and
 * the countdown each second, using the times that GiftManager keeps. A click sends the request
 * when the reward is due, and otherwise says how long is left.
 */
using Engine.UI;

/// <summary>The page of the time online: a clock whose hand reaches each reward when it is due.</summary>
[Control("Gift_NodeOnline")]
public sealed class GiftNodeOnline() : WelfarePage(NotificationNames.GIFT_ONLINE_REFRESH)
{
    const int fullTurn = 360;

    [Child("labTime")] readonly Label _labTime = null!;
    [Child("labAllGet")] readonly Node _labAllGet = null!;
    [Child("btnGetReward")] readonly Button _btnGetReward = null!;
    [Child("objectContent")] readonly CreateCircle _objectContent = null!;
    [Child("objectContent/objectHand")] readonly Node _objectHand = null!;
    [Child("sprBg")] readonly Node _sprBg = null!;
    [Child("sprBg/next")] readonly GiftLevelRewardItem next = null!;

    OnlineRewardPrototype? _nextData;

    static GiftManager Gifts => GiftManager.Instance;

    protected override void Build()
    {
        _btnGetReward.OnClick(EventClickbtnGetReward);
        this.Listen(NotificationNames.GAMETIMECOUNT_ONESECOND, EventTimeCountDown);
        foreach (var _ in GiftManager.GetMapOnline())
            _objectContent.AddListObjs(_objectContent.Node.AddChild(UIUtility.LoadUIControl("Gift_NodeOnlineItem")!));
        // The circle is laid out after all cells are added, since their number decides the
        // spacing.
        _objectContent.ExcuteCircle();
    }

    protected override void Refresh()
    {
        // Cells and rows are paired by position, so the table must keep the order it had in Build.
        // A row without a reward leaves its cell untouched.
        foreach (var (cell, row) in _objectContent.ListObjs.Zip(GiftManager.GetMapOnline().Values))
            if (row.GetReward() is { } reward) cell.Need<GiftLevelRewardItem>().Show(reward, GiftManager.IsGetOnLine(row.PrototypeId));
        RefresGetItemInfo();
        EventTimeCountDown();
    }

    void RefresGetItemInfo()
    {
        _nextData = GiftManager.GetCurrentOnlineReward();
        (_labAllGet.Active, _sprBg.Active) = (_nextData is null, _nextData is not null);
        if (_nextData?.GetReward() is { } coming) next.Show(coming);
    }

    /// <summary>
    /// Refresh calls this after RefresGetItemInfo, because the hand's place depends on _nextData.
    /// </summary>
    void EventTimeCountDown()
    {
        if (!Node.ActiveInTree || _nextData is null) return;
        bool due = Gifts.CanGetOnlineReward();
        _btnGetReward.Node.Active = due;
        _labTime.Text = due ? "" : Lang.Gift_LeftTime.With(Gifts.GetLeftOnlineTimeStr());

        // The share of the wait that has passed, held between 0 and 1 so the hand stays between
        // two rewards. With 15 of 60 minutes left it is 0.75.
        float earned = Gifts.OnlineTimeLeft < 1 ? 1 : Math.Max(0, 1 - (float)Gifts.OnlineTimeLeft / _nextData.GetRealTime());
        int step = fullTurn / _objectContent.GetObjsCount(), index = GiftManager.GetMapOnline().IndexOf(_nextData.PrototypeId);
        // Negative angles turn clockwise. With 6 rewards a step is 60 degrees, so halfway to the
        // third (index 2) the hand stands at -(2 + 0.5) * 60 = -150.
        _objectHand.LocalRotation = Rotations.FromAngles(new(0, 0, -(index + earned) * step));
    }

    void EventClickbtnGetReward()
    {
        if (_nextData is null) return;
        // GetLeftTime wants the moment when the reward is due, not the span, hence
        // GetLeftOnlineTime and not OnlineTimeLeft.
        if (Gifts.CanGetOnlineReward()) GiftOnlineModule.SendMsgCGGetLevelGiftMsg(_nextData.PrototypeId);
        else MessageTipsManager.ShowMessage(LangStringDefine.Gift_LeftTime,
            TimeManager.Instance.GetLeftTime(Gifts.GetLeftOnlineTime(), showMinutes: true, hasSeconds: true));
    }
}
