/// <summary>The reward for who comes back after a long time.</summary>
public sealed partial class GiftModule
{
    /// <summary>None until the server has told of the programme.</summary>
    Dictionary<int, GetRewardMsg>? mapReturnReward;

    public bool IsShowReturnReward { get; private set; }

    /// <summary>He has declined the offer, or the server has.</summary>
    public bool IsCancelBindReturnReward { get; private set; }

    /// <summary>He hasn't accepted: he has declined, or another question has taken the offer's place.</summary>
    public bool IsReturnOfferOpen => IsCancelBindReturnReward || mapReturnReward is null;

    /// <summary>Rows below it are meant for him.</summary>
    public int ReturnParam { get; private set; }

    public int ReturnCharge { get; private set; }
    public int ReturnLoginDays { get; private set; }

    public static void SendGetReturnReward(int rewardId) => Send(new CGGetReturnRewardMsg { RewardId = rewardId });

    /// <summary>Asks for the offer again.</summary>
    public static void SendStartReturnReward() => Send(new CGGetStartReturnRewardMsg());

    public GetRewardMsg GetReturnReward(int id) => mapReturnReward?.GetValueOrDefault(id) ?? new() { RewardId = id, Num = 0 };

    public List<ReturnRewardPrototype> GetReturnRewardList() =>
        ReturnRewardPrototype.All.FindAll(row => row.returnParam < ReturnParam);

    public ClaimState GetReturnRewardItemStatus(ReturnRewardPrototype data) =>
        IsUsedUp(data) ? ClaimState.Claimed : data.First.Holds && data.Second.Holds ? ClaimState.Claimable : ClaimState.NotYet;

    /// <summary>The worth of what he has claimed.</summary>
    public int GetCurrentRetrunRewardProgress() => GetReturnRewardList().Sum(row =>
        IsUsedUp(row) ? row.returnParam : (int)MathF.Floor((float)row.returnParam / row.Claims * GetReturnReward(row.PrototypeId).Num));

    public bool IsReturnRewardComplete() => mapReturnReward is not null && GetReturnRewardList().TrueForAll(IsUsedUp);

    /// <summary>An open page follows as well: liveness rises while it is shown.</summary>
    public void CheckReturnRewardRedPoint()
    {
        bool waits = SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.Welfare_ReturnReward)
            && GetReturnRewardList().Exists(row => GetReturnRewardItemStatus(row) == ClaimState.Claimable);
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.Welfare_ReturnReward, waits);
        Tell(NotificationNames.GIFT_REFRESH_RETURNREWARD);
    }

    bool IsUsedUp(ReturnRewardPrototype row) => GetReturnReward(row.PrototypeId).Num >= row.Claims;

    void RegisterReturn()
    {
        var net = NetManager.Instance;
        net.Register<GCReturnRewardInfo>(HandleGCReturnRewardInfo);
        net.Register<GCGetReturnRewardResult>(HandleGCGetReturnRewardResult);
        net.Register<GCPushStartReturnRewardMsg>(handleGCPushStartReturnRewardMsg);
        net.Register<GCGetBoundRoleResult>(handleGCGetBoundRoleResult);
    }

    void HandleGCReturnRewardInfo(GCReturnRewardInfo info)
    {
        mapReturnReward = [];
        foreach (var claims in info.rewardMsgList) mapReturnReward[claims.RewardId] = claims;
        ReturnParam = info.ReturnParam;
        ReturnCharge = info.Charge;
        ReturnLoginDays = info.LoginDays;
        IsShowReturnReward = true;
        CheckReturnRewardRedPoint();
    }

    void HandleGCGetReturnRewardResult(GCGetReturnRewardResult result)
    {
        if (result.Result == 0)     // here any other number is a success
        {
            LogCtrl.Debug($"The return reward {result.RewardId} was refused.");
            return;
        }
        (mapReturnReward ??= [])[result.RewardId] = new() { RewardId = result.RewardId, Num = result.Num };
        CheckReturnRewardRedPoint();
    }

    void handleGCPushStartReturnRewardMsg(GCPushStartReturnRewardMsg offer)
    {
        IsShowReturnReward = true;
        string question = Lang.Gift_ReturnOffer.With(offer.Money);
        PopUps.Ask(Unasked.FromGame, () => Question.Ask(question, () => Send(new CGGetBoundRoleMsg()), DeclineReturn));
    }

    void handleGCGetBoundRoleResult(GCGetBoundRoleResult result) =>
        IsCancelBindReturnReward = !NetManager.ResultSuccess(result.Result);

    void DeclineReturn()
    {
        IsCancelBindReturnReward = true;
        if (Screens.GetUI<GiftUI>(EnumUIType.Panel_GiftUI) is not { } window) return;
        window.CheckDefaultType();
        window.RefreshToggleMenu(isInit: false);
    }
}
