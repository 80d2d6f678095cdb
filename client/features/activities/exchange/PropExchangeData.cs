/// <summary>An offer of the item exchange, and whether the player can take it now.</summary>
public sealed class PropExchangeData(PropExchangeClient row)
{
    readonly VipBand band = VipBand.None.Read(row.VipLimit);
    readonly List<GameReward> needrewards = [.. row.ReadyNeedItem.Select(ReadNeed).OfType<GameReward>()];

    public PropExchangeClient TempletInfo => row;

    OperateItemInfo? Counts => PreferenceModule.Instance.GetPropExchangeProgress(row.Id);

    /// <summary>Free and bound ones don't add up.</summary>
    public static bool IsInBag(GameReward need) => HasEnough(need, need.ID) || need.BindID != 0 && HasEnough(need, need.BindID);

    /// <summary>It isn't for the player's VIP level.</summary>
    public bool IsLimit() => band.Excludes(EntityManager.User?.VIPLevel ?? -1);

    public bool CheckHasItem() => needrewards.TrueForAll(IsInBag);

    public EnumGameRewardState GetRewardState()
    {
        bool heIsDone = row.times != PropExchangeClient.Unlimited && Counts?.ExchangeNum >= row.times;
        if (heIsDone || row.rewardNum > 0 && Counts?.ServerNum >= row.rewardNum) return EnumGameRewardState.Finish;
        return CheckHasItem() ? EnumGameRewardState.CanGet : EnumGameRewardState.None;
    }

    /// <summary>What it gives, then what it takes, with a gap for a sign between each two.</summary>
    public IEnumerable<GameReward?> GetReward() =>
        GameReward.ConvertRewards(row.TargetItem).Concat(needrewards).SelectMany(reward => (GameReward?[])[null, reward]).Skip(1);

    public void ExecuteSomething()
    {
        var state = GetRewardState();
        if (state == EnumGameRewardState.CanGet) PreferenceModule.SendMsgPropExchange(row.Id);
        if (state == EnumGameRewardState.None) MessageTipsManager.ShowChatMessage(LangStringDefine.Exchange_LacksItems);
    }

    /// <summary>How often he still may.</summary>
    public string GetLabBomParam()
    {
        if (row.times == PropExchangeClient.Unlimited) return row.state;
        int left = Math.Max(0, row.times - (Counts?.ExchangeNum ?? 0));
        return Utilities.FormatFailReturnOrigin(row.state, UIUtility.GetConditionStr($"{left}", left > 0));
    }

    /// <summary>What is left for all players.</summary>
    public string GetLabShowTimes() =>
        row.rewardNum < 1 ? "" : Utilities.FormatFailReturnOrigin(row.showTimes, row.rewardNum - (Counts?.ServerNum ?? 0), row.rewardNum);

    static bool HasEnough(GameReward need, int item) => ModuleHelper.packageModule?.GetItemNum(need.Type, item) >= need.Count;

    static GameReward? ReadNeed(string entry)
    {
        try { return GameReward.ConvertRewardBind(entry); }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            LogCtrl.Error($"An exchange asks for \"{entry}\", which is no item.");
            return null;
        }
    }
}
