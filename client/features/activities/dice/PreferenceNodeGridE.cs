/*
 * Runs the page of one dice board. A press starts a routine that spins the die, waits, and has the
 * logic send or offer the payment. The answer arrives as an Addition notification, which ends that
 * routine, settles the die and starts the walk; the walk's end shows the prizes and redraws. The
 * two routine fields double as locks: while either is set, no new roll starts. Both are dropped
 * when the page is disabled.
 */
using System.Collections;
using Engine.UI;
using static NotificationNames;

/// <summary>The page of a dice board: a button sets the die spinning, the server's answer settles it and walks the marker.</summary>
[Control("Preference_NodeGridE")]
public sealed class PreferenceNodeGridE : PreferencePage<PreferenceLogicGrid>
{
    const string dieModel = @"Role\NPC\dice";
    /// <summary>
    /// Positions in both the buttons and the logic's Rolls.
    /// </summary>
    const int singleButton = 0, vipButton = 2;

    /// <summary>Seconds from a press to its request, and from then until a die without an answer comes to rest.</summary>
    const float _delayTime = 1.5f, patience = 3;

    [Child("head/desc")] readonly Label labDesc = null!;
    [Child("roll{0}")] readonly DiceButton[] buttons = null!;
    [Child("btnRank")] readonly Button btnRank = null!;
    [Child("labBtnRank")] readonly Label labBtnRank = null!;
    [Child("labRankNumber")] readonly Label labRankNumber = null!;
    [Child("labRankNumberHis")] readonly Label labLaps = null!;
    [Child("track")] readonly DiceTrack track = null!;
    [Child("objectDiceParent")] readonly ModelView dieView = null!;
    [Child("itemparent/die")] readonly DieNumber _itemDice = null!;

    /// <summary>
    /// Null until the first Show; refreshes that come earlier do nothing.
    /// </summary>
    PreferenceLogicGrid? _logicData;
    Routine? _actionDelay, walk;
    /// <summary>
    /// Kept for the answer, which walks cell by cell only after the single button.
    /// </summary>
    int pressedButton;

    /// <summary>The marker walks, and the buttons do nothing.</summary>
    public bool IsAnimator => walk is not null;

    public override void SetUI(object?[] uiParams)
    {
        base.SetUI(uiParams);
        this.Listen(REFRESH_USER_MONEY, EventRefreshUserMoney);
        this.Listen(PLAYER_ATTRIBUTE_VIP_LEVEL_CHANGE, EventRefreshVIPLv);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // Puts the marker on the server's cell, also after a walk that was cut short by hiding the
        // page.
        RefreshAllData();
        if (_logicData is not null) track.LoadEffect();
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        Screens.CloseMutexUI(EnumUIType.Panel_Helpnote);
        ReleaseAnimator();
        // The routine that would have stopped the die is gone, so it is laid on its face at once.
        _itemDice.InitialNumber();
    }

    /// <summary>
    /// Ends the logic's regular requests for the ranking, which go on only while this is set.
    /// </summary>
    public override void OnRelease() => _logicData?.CanSendRankMsg = false;

    /// <summary>Leaves the marker alone: the server's cell is known before the walk to it begins.</summary>
    protected override void Show(PreferenceLogicGrid logic)
    {
        // Only the first time, as the setup adds the track's cells and the click handlers.
        if (_logicData is null) InitialTemplet(logic);
        RefreshRankNumber(logic);
        EventRefreshVIPLv();
    }

    void InitialTemplet(PreferenceLogicGrid logic)
    {
        var row = logic.Main.TempletInfo;
        (_logicData, logic.CanSendRankMsg) = (logic, true);
        labDesc.Text = Utilities.FormatFailReturnOrigin(row.Message1, row.Param);
        labBtnRank.Text = row.RankInfo1;
        btnRank.OnClick(EventClickbtnRank);
        foreach (var (index, caption) in new[] { row.Button1, row.Button2, row.Button3 }.Index())
            buttons[index].Init(caption, () => Press(index));
        track.Build(logic);
        track.LoadEffect();
        LoadDice();
        // Must follow Build, because the marker takes its position from the cells.
        RefreshAllData();
    }

    void LoadDice()
    {
        dieView.Show(dieModel);
        _itemDice.InitialNumber();
    }

    void RefreshRankNumber(PreferenceLogicGrid logic) => labRankNumber.Text = logic.GetMyRankNumber();

    void RefreshAllData()
    {
        if (_logicData is not { } logic) return;
        track.SetPoint(logic.CurrentGrid);
        labLaps.Text = Utilities.FormatFailReturnOrigin(logic.Main.TempletInfo.UiInfo1, logic.Cycles);
        EventRefreshUserMoney();
    }

    void EventRefreshVIPLv()
    {
        if (_logicData is not { } logic) return;
        // Without a user the comparison with null is false, and the button stays hidden.
        buttons[vipButton].Node.Active = EntityManager.User?.VIPLevel >= logic.Main.TempletInfo.VipLevel;
        EventRefreshUserMoney();
    }

    void EventRefreshUserMoney()
    {
        if (_logicData is not { } logic) return;
        foreach (var (button, rolls) in buttons.Zip(logic.Main.Rolls)) button.ShowCost(logic, rolls);
    }

    void Press(int button)
    {
        var (logic, rolls) = (_logicData!, _logicData!.Main.Rolls[button]);
        // Tested here and again by the ??= in Roll, because the question may be answered after
        // another press has already started a roll.
        if (IsAnimator || _actionDelay is not null) return;
        // Asks only when points pay for some of the rolls but not all. With 3 rolls in points and
        // a button for 10, all 10 would cost money; with none or with 10 there is no question.
        if (logic.RollsByPoints > 0 && logic.CostOf(rolls) == RollCost.Money)
            Question.Ask(Lang.Dice_PayWithFreeLeft.With(logic.RollsByPoints, rolls), Roll);
        else Roll();

        void Roll()
        {
            pressedButton = button;
            _actionDelay ??= StartRoutine(DelayExecuteAction(logic, rolls));
        }
    }

    IEnumerator DelayExecuteAction(PreferenceLogicGrid logic, int rolls)
    {
        // The die spins only if the roll can be paid without a question.
        if (logic.CostEnough(rolls)) _itemDice.ExecutePlay();
        yield return Wait.Seconds(_delayTime);
        // Asked again, since points or money may have changed during the wait, and before the
        // request, which may change them too.
        bool isPaid = logic.CostEnough(rolls);
        logic.ExecuteCostButton(rolls);
        // An answer within this time stops the routine here. What follows runs only when none
        // came, 4.5 seconds after the press, or at once when the roll could not be paid directly.
        if (isPaid) yield return Wait.Seconds(patience);
        _itemDice.ExecuteStop();
        _actionDelay = null;
    }

    protected override void EventRefreshData(Notification notification)
    {
        base.EventRefreshData(notification);
        // Skipped changes are not lost: enabling the page and the end of a walk both read the
        // logic again.
        if (!Node.ActiveInTree || IsAnimator || _logicData is not { } logic) return;
        var meant = (notification.GetParam<EnumPreferenceRefreshIdType>(1), notification.GetParam<int>(2));
        if (meant != (EnumPreferenceRefreshIdType.LogicId, logic.Id)) return;
        if (notification.GetParam<EnumOperateType>(0) != EnumOperateType.Addition)
        {
            RefreshAllData();
            return;
        }
        // Must come before the new walk starts, as it clears that field too. It also keeps the
        // timeout from stopping the die a second time.
        ReleaseAnimator();
        int pips = Math.Clamp(logic.CurrentNum, 0, DieNumber.Faces);
        _itemDice.RandValue = pips;
        _itemDice.ExecuteStop();
        // After a single roll of 4 the marker walks 4 cells. The other buttons pass 0, and the
        // redraw at the end sets it on the server's cell.
        StartEffectAnimator(pressedButton == singleButton ? pips : 0, notification.GetParam<List<Iteminfo>>(3));
    }

    void StartEffectAnimator(int steps, List<Iteminfo>? iteminfos) => walk = StartRoutine(EffectAnimator(steps, iteminfos));

    /// <summary>Drops the roll that waits, and the walk.</summary>
    void ReleaseAnimator()
    {
        StopRoutine(_actionDelay);
        StopRoutine(walk);
        _actionDelay = walk = null;
    }

    IEnumerator EffectAnimator(int steps, List<Iteminfo>? iteminfos)
    {
        // The track's steps are driven inside this routine, so stopping it stops the marker as
        // well.
        for (var walking = track.Walk(steps); walking.MoveNext();) yield return walking.Current;
        // Cleared before the redraw, so that buttons and notifications work again from here on.
        walk = null;
        if (iteminfos is [_, ..]) Screens.OpenMutexUI(EnumUIType.Panel_PreferenceGridRewardUI, [iteminfos]);
        // Brings in what was passed over during the walk, and sets the marker on the server's cell
        // should the walk have ended elsewhere.
        RefreshAllData();
    }

    void EventClickbtnRank()
    {
        if (!IsAnimator) Screens.OpenMutexUI(EnumUIType.Panel_PreferenceGridERankUI, [_logicData]);
    }
}
