/// <summary>A row of a rebate: to whom it is shown, how far he is with it, and how it reads.</summary>
public abstract class RebateData<TConfig> where TConfig : RebateConfig
{
    public TConfig TempletInfo { get; private set; } = null!;

    public int CurVipLevel { get; private set; }

    protected static PreferenceModule Module => PreferenceModule.Instance;

    protected VipBand Band { get; private set; } = VipBand.None;

    public void RefreshRechargeOperateInfo(TConfig config) => (TempletInfo, Band) = (config, Band.Read(config.VipLimit));

    public void SetVipLevel(int vipLevel) => CurVipLevel = vipLevel;

    /// <summary>Whether it is hidden.</summary>
    public virtual bool IsLimit() => Band.Excludes(CurVipLevel);

    public virtual EnumGameRewardState GetState() => EnumGameRewardState.None;

    public bool CanGet() => GetState() == EnumGameRewardState.CanGet;

    /// <summary>The button: it claims, or leads to where progress is made.</summary>
    public void ExecuteSomething()
    {
        GiftManager.HideTipsGameReward();
        if (CanGet()) SendClaim();
        else if (GetState() == EnumGameRewardState.None) Go();
    }

    public abstract Claim ToClaim();

    protected static string Fill(string text, params object[] values) => Utilities.FormatFailReturnOrigin(text, values);

    protected virtual void SendClaim() { }

    protected virtual void Go()
    {
        if (int.TryParse(TempletInfo.State3ButtonParam, out int function)) ItemHelper.JumpToOrigin(function, 0);
    }

    /// <summary>The row with what all rebates have in common.</summary>
    protected Claim Row(string title, List<GameReward>? rewards, string goCaption) =>
        new(title, rewards ?? [], Claim.StateOf(GetState() == EnumGameRewardState.Finish, CanGet()), ExecuteSomething)
        {
            Caption = CanGet() ? TempletInfo.Button2 : goCaption,
            ClaimedCaption = TempletInfo.State1,
            Go = ExecuteSomething,
        };

    /// <summary>The same for a row that is reached at an amount.</summary>
    protected Claim Row(string reward, int amount, int needed, string goCaption) =>
        Row(Fill(TempletInfo.Desc, needed), PreferenceManager.ConvertRewardForRaceAndProfession(reward), goCaption) with
        {
            Note = Fill(TempletInfo.State3, Math.Min(amount, needed), needed),
            Progress = (amount, needed),
        };
}
