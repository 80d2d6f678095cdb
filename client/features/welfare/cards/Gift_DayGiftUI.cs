using Engine.UI;

/// <summary>The page of the day's free gift and its three packs.</summary>
[Control("Gift_DayGift")]
public sealed class Gift_DayGiftUI() : WelfarePage(NotificationNames.DAILYGIFT_CARD, NotificationNames.DAILY_GIFT)
{
    [Child("Grid")] readonly Grid _grid = null!;
    [Child("receiveBtn")] readonly Button _receiveBtn = null!;
    [Child("head/desc")] readonly Label _des = null!;
    [Child("yilingquLabel")] readonly Node _yilingquLabel = null!;

    static DailyGiftModule dailyModule => DailyGiftModule.Instance;

    /// <summary>The free gift's record.</summary>
    static DailyGiftInfo? info => dailyModule.dic.GetValueOrDefault(DailyGiftModule.FreeGift);

    protected override void Build()
    {
        _des.Text = Lang.DailyGift_Goumai;
        _receiveBtn.OnClick(OnButtonClick);
    }

    protected override void Refresh()
    {
        ReUI();
        _grid.Show([EnumPrefrenceType.DayGiftY, EnumPrefrenceType.DayGiftS, EnumPrefrenceType.DayGiftL]);
    }

    static void OnButtonClick()
    {
        if (info?.State == CardState.Waiting) DailyGiftModule.SendMsgCGReceiveDailyGift(DailyGiftModule.FreeGift);
    }

    /// <summary>A gift that the server hasn't told of isn't called claimed.</summary>
    void ReUI()
    {
        if (info is not { State: var state }) return;
        (_receiveBtn.Node.Active, _yilingquLabel.Active) = (state == CardState.Waiting, state != CardState.Waiting);
    }
}
