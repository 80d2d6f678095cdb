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
        this.Listen(NotificationNames.PREFERENCE_REFRESH_DATA, EventRefreshData);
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
        (_labReset.Text, _labBtnNameTop.Text) = (head.Message3, head.BannerButton);
        bool bought = PreferenceModule.Instance.GetProgressValue(head.Type) == PreferenceModule.Bought;
        _btnGetReward.Node.Active = head.BannerButton != "" && !bought;

        var gears = logic.GetAllData().OrderBy(gear => gear.Id);
        if (head.Type == PreferenceModule.FundFestivalType) pairs.Show(gears.OrderBy(PreferenceNodeStyleAItemFestival.IsDone));
        else _table.Show(gears.Select(GearClaims.Of).OrderBy(claim => claim.State));
    }

    /// <summary>A row that has changed its place sends the list back to its start; a pair moves only once both halves are taken.</summary>
    void EventRefreshData(Notification notice)
    {
        const int activity = 2, bothTaken = 4;
        if (notice.ParamLength <= activity + 1 || notice.GetParam<int>(activity) != ActivityId) return;
        if (notice.GetParam<EnumOperateType>(0) == EnumOperateType.RefreshAll) return;
        if (notice.ParamLength <= bothTaken || notice.GetParam<int>(bothTaken) == 1) _viewContent.ResetPosition();
    }
}
