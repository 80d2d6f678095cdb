/// <summary>An activity whose page is a list of gears.</summary>
public sealed class PreferenceLogicRechargeOperate(int id) : PreferenceLogicBase(EnumPreferenceLogicType.RechargeOperate, id), IIsAvailable
{
    const int orderProduct = 2, payCost = 3;        // actions of the top button

    readonly OrderedDictionary<int, RechargeOperateData> mapData = [];
    RechargeOperateData? templetData;
    long today = Today;

    public override MenuPage Page => MenuPage.Of<PreferenceNodeStyleA>();

    static long Today => TimeManager.Instance.GetCurrentTime() / TimeSpan.MillisecondsPerDay;

    RechargeOperateInfoClient? Head => GetTempletData()?.TempletInfo;

    public void AddDataToMap(RechargeOperateInfoClient info)
    {
        if (!mapData.TryAdd(info.Id, new())) LogCtrl.Error($"Activity {Id} has gear {info.Id} twice.");
        if (!mapData[info.Id].RefreshRechargeOperateInfo(info)) mapData.Remove(info.Id);
    }

    /// <summary>The gear that describes the page. It stays so even when the back reward has removed it.</summary>
    public RechargeOperateData? GetTempletData() => templetData ??= MainRow(mapData.Values, gear => gear.TempletInfo.Name != "");

    public bool IsAvailable() => Head is not null;

    public override string GetName() => Head?.Name ?? "";

    public override string GetEndTime() => EndTimeText(Head?.Message2);

    public override bool HasPending() => GetAllData().Exists(gear => gear.HasPending());

    public EnumPreferenceOperateType PreferenceOperateType() => Head?.Kind ?? EnumPreferenceOperateType.None;

    /// <summary>The gears that are offered at the player's VIP level.</summary>
    public List<RechargeOperateData> GetAllData() => [.. mapData.Values.Where(gear => !gear.IsLimit())];

    public RechargeOperateData? GetOperateData(int id) => mapData.GetValueOrDefault(id);

    public void RemoveDataNoid(int id)
    {
        foreach (int other in mapData.Keys.Where(key => key != id).ToArray()) mapData.Remove(other);
    }

    /// <summary>Conditions read the module's stores whenever they are asked, so most changes only need to be told on.</summary>
    public override bool Refresh(EnumOperateType operateType, EnumPreferenceRefreshIdType refreshType, object[] param)
    {
        if (param is not [int subject, ..] || Head is not { } head) return false;
        switch (refreshType)
        {
            case EnumPreferenceRefreshIdType.AttributeChange: return head.ParamType == subject;
            case EnumPreferenceRefreshIdType.UserLevel:
                return head.Kind is EnumPreferenceOperateType.FundLevel or EnumPreferenceOperateType.Power;
            case EnumPreferenceRefreshIdType.VipLevel:
                RefreshVipLevel(subject);
                return true;
        }
        if (subject != Id) return false;
        if (operateType == EnumOperateType.Initial) RefreshVipLevel(EntityManager.User?.VIPLevel ?? -1);
        return true;
    }

    public void RefreshVipLevel(int vipLv)
    {
        foreach (var gear in mapData.Values) gear.SetVipLevel(vipLv);
    }

    /// <summary>Midnight of UTC makes gears claimable without a word from the server.</summary>
    public override void On_Update(float elapsedSeconds)
    {
        if (today == Today) return;
        today = Today;
        PreferenceModule.Instance.ResumeBackReward(Id);
        PreferenceManager.Instance.RefreshActivity(Id);
    }

    /// <summary>A rush asks how many of its prizes are gone.</summary>
    public void RequestFirstData()
    {
        if (PreferenceOperateType() == EnumPreferenceOperateType.Power) PreferenceModule.SendMsgCGLimitRewardMapMsg(Id);
    }

    /// <summary>The top button: it orders a product, or buys the fund.</summary>
    public void ExcuteSomething()
    {
        if (Head is not { } head) return;
        if (head.BannerButtonType is orderProduct or payCost)
            PreferenceManager.ExecuteDoSomething(head.BannerButtonType, head.BannerButtonParam, BuyFund, head.BannerMessage1);
        else PreferenceManager.ExecuteDoSomething(payCost, head.BannerButtonParam, null, "");

        void BuyFund() => PreferenceModule.SendMsgCGBuyFundGiftBag(head.Id);
    }
}
