using Engine.UI;

/// <summary>The page of the day's free gift and its three packs.</summary>
[Control("Gift_DayGift")]
public sealed class Gift_DayGiftUI() : WelfarePage(NotificationNames.DAILYGIFT_CARD, NotificationNames.DAILY_GIFT)
{
    [Child("Grid")] readonly Grid _grid = null!;
    [Child("receiveBtn")] readonly Button _receiveBtn = null!;
    [Child("head/desc")] readonly Label _des = null!;
    [Child("yilingquLabel")] readonly Node _yilingquLabel = null!;

    protected override void Build()
    {
        _des.Text = LangStringDefine.GetString(LangStringDefine.DailyGift_Goumai);
        _receiveBtn.OnClick(() => DailyGiftModule.SendMsgCGReceiveDailyGift(DailyGiftModule.FreeGift));
    }

    protected override void Refresh()
    {
        bool waits = DailyGiftModule.Instance.dic.GetValueOrDefault(DailyGiftModule.FreeGift)?.State == CardState.Waiting;
        (_receiveBtn.Node.Active, _yilingquLabel.Active) = (waits, !waits);
        _grid.Show([EnumPrefrenceType.DayGiftY, EnumPrefrenceType.DayGiftS, EnumPrefrenceType.DayGiftL]);
    }
}
