using static EnumGameRewardState;

/// <summary>A gear's condition: how far the player is with it, what its row says, and what its button does.</summary>
public abstract class PreferenceRechargeBase(RechargeOperateInfoClient templetInfo)
{
    public RechargeOperateInfoClient TempletInfo => templetInfo;

    /// <summary>For kinds whose rows have a bar.</summary>
    public virtual (long Value, long Most)? Progress => null;

    protected static PreferenceModule Module => PreferenceModule.Instance;

    protected int ActivityProgress => Module.GetProgressValue(templetInfo.Type);

    protected bool IsClaimed => Module.GetRecharge(templetInfo.Id) is not null;

    protected int getRewardCount => Module.GetRecharge(templetInfo.Id)?.Times ?? 0;

    public static int CountGaps(string text) => Utilities.CheckStringFormatNum(text, max: 5);

    public abstract EnumGameRewardState GetRewardState();

    /// <summary>Empty hides the button.</summary>
    public virtual string GetButtonContent(EnumGameRewardState state) => state switch
    {
        None => templetInfo.Button3,
        CanGet => templetInfo.Button2,
        _ => "",
    };

    /// <summary>The row's first text.</summary>
    public virtual string GetStateContent1(EnumGameRewardState state) => state switch
    {
        None => NotReachedText(),
        EnumGameRewardState.Finish => templetInfo.State1,
        _ => "",
    };

    /// <summary>The row's second text.</summary>
    public virtual string GetStateContent3(EnumGameRewardState state) => "";

    public virtual void ExecuteSomething()
    {
        var state = GetRewardState();
        if (state == CanGet) SendClaim();
        else if (state != None) LogCtrl.Error($"Gear {templetInfo.Id} has no action while it is {state}.");
        else PreferenceManager.ExecuteDoSomething(templetInfo.State3ButtonType, $"{templetInfo.State3ButtonParam}", null, templetInfo.Info);
    }

    protected static EnumGameRewardState StateOf(bool claimed, bool reached) =>
        claimed ? EnumGameRewardState.Finish : reached ? CanGet : None;

    /// <summary>How many midnights of UTC have passed since a moment.</summary>
    protected static long DaysSince(long moment) =>
        TimeManager.Instance.GetCurrentTime() / TimeSpan.MillisecondsPerDay - moment / TimeSpan.MillisecondsPerDay;

    protected virtual void SendClaim() => PreferenceModule.SendMsgCGGetRechargeOperate(templetInfo.Id, templetInfo.Type);

    protected virtual string NotReachedText() => CountGaps(templetInfo.State3) <= 1 ? State3(templetInfo.GearParam) : "";

    /// <summary>The text of a gear that counts: it names the count, and may name the threshold.</summary>
    protected string CountText(int count) => CountGaps(templetInfo.State3) is 1 or 2 ? State3(count, templetInfo.GearParam) : "";

    protected string State3(params object[] values) => Utilities.FormatFailReturnOrigin(templetInfo.State3, values);
}
