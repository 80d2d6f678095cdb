using Engine.UI;

/// <summary>The page of an activity with gears: a row for each, the claimable ones first, and a button that buys its fund.</summary>
[Control("Preference_NodeStyleA")]
public sealed class PreferenceNodeStyleA : PreferencePage<PreferenceLogicRechargeOperate>
{
    [Child("head/btnBuy")] readonly Button _btnGetReward = null!;
    [Child("head/btnBuy/Label")] readonly Label _labBtnNameTop = null!;
    [Child("labReset")] readonly Label _labReset = null!;
    [Child("viewContent")] readonly ScrollView _viewContent = null!;
    [Child("viewContent/table")] readonly Table _table = null!;
    [Child("viewContent/pairs")] readonly Table pairs = null!;

    public override void SetUI(object?[] uiParams)
    {
        base.SetUI(uiParams);
        _btnGetReward.OnClick(() => Logic?.ExcuteSomething());
        Logic?.RequestFirstData();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        Logic?.RequestFirstData();
        _viewContent.ResetPosition();
    }

    protected override void Show(PreferenceLogicRechargeOperate logic)
    {
        var head = logic.GetTempletData()!.TempletInfo;
        ShowHead(head.Message1, head.Banner);
        _labReset.Text = WithDayStart(head.Message3);
        RefreshBannerButton(head);

        var gears = logic.GetAllData().OrderBy(gear => gear.Id);
        if (head.Type == PreferenceModule.FundFestivalType) pairs.Show(gears.OrderBy(PreferenceNodeStyleAItemFestival.IsDone));
        else _table.Show(gears.Select(GearClaims.Of).OrderBy(claim => claim.State));
    }

    /// <summary>A row that has changed its place sends the list back to its start; a pair moves only once both halves are taken.</summary>
    protected override void EventRefreshData(Notification notice)
    {
        const int gear = 3, bothTaken = 4;
        base.EventRefreshData(notice);
        if (!IsOwn(notice)) return;
        bool hasMoved = notice.GetParam<EnumOperateType>(0) switch
        {
            EnumOperateType.Initial => true,
            EnumOperateType.Refresh when notice.ParamLength > bothTaken => notice.GetParam<int>(bothTaken) == 1,
            EnumOperateType.Refresh => notice.ParamLength > gear,
            _ => false,
        };
        if (hasMoved) _viewContent.ResetPosition();
    }

    /// <summary>It goes once the fund is bought.</summary>
    void RefreshBannerButton(RechargeOperateInfoClient head)
    {
        bool bought = PreferenceModule.Instance.GetProgressValue(head.Type) == PreferenceModule.Bought;
        (_labBtnNameTop.Text, _btnGetReward.Node.Active) = (head.BannerButton, head.BannerButton != "" && !bought);
    }
}
