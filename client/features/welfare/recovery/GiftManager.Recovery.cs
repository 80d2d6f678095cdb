/// <summary>Reward recovery.</summary>
public sealed partial class GiftManager
{
    /// <summary>The page exists, and keeps its tab although nothing may be left.</summary>
    public bool IsTempRewardRecovery { get; set; }

    /// <summary>The rows with runs left.</summary>
    public static List<RewardRecoveryPrototype> GetAllRecoveryDatas() =>
        RewardRecoveryPrototype.All.FindAll(row => GetRecoveryRewardCount(row.PrototypeId) > 0);

    public static int GetRecoveryRewardCount(int id) => GiftModule.Instance.GetDataRewardRecovery(id)?.ResidueFindNum ?? 0;

    /// <summary>The price of all that is left, if anything is. All rows share one currency and one item.</summary>
    public static GameReward? GetRecoveryCost(EnumRecoveryType type)
    {
        List<GameReward> costs =
            [.. GetAllRecoveryDatas().Select(row => row.CostOf(type, GetRecoveryRewardCount(row.PrototypeId))).OfType<GameReward>()];
        return costs is [var first, ..] ? new(first.Type, first.ID, costs.Sum(cost => cost.Count), first.BindID) : null;
    }

    /// <summary>Warns who can't rise any higher that experience would be lost, then sees to the price.</summary>
    /// <param name="id">0 for all rows.</param>
    public static void SendMsgRecovery(int id, int count, GameReward? costData, EnumRecoveryType type)
    {
        if (EntityManager.User is not { } user || ModuleHelper.playerModule is not { } player || costData is null) return;
        var rows = GetAllRecoveryDatas();
        long gain = rows.Find(row => row.PrototypeId == id)?.ExpOf(type, count)
            ?? rows.Sum(row => row.ExpOf(type, GetRecoveryRewardCount(row.PrototypeId)));
        if (user.level < player.ServerLevel || gain <= user.needExp - user.curExp) Pay();
        else Question.Ask(LangStringDefine.TooMuchExperience, Pay);

        void Pay() => CostRewardHelper.Pay([costData], () => sendMsgRecovery(id, count, type));
    }

    public bool HasRewardRevovery() => GetGiftModule().HasRewardRevovery();

    /// <summary>In single precision, and rounded down twice, as the servers do it.</summary>
    public long CalclateExp(int number, int expRatio, float expRate)
    {
        if (EntityManager.User is not { } user) return 0;
        long share = (long)MathF.Floor(user.baseExp * expRatio * number * expRate);
        return (long)MathF.Floor(((ModuleHelper.playerModule?.AddExp ?? 0) + 1) * share);
    }

    static void sendMsgRecovery(int id, int count, EnumRecoveryType type)
    {
        switch (type)
        {
            case EnumRecoveryType.Normal: GiftModule.SendMsgCGGetRewardMsg(id, count); break;
            case EnumRecoveryType.Perfect: GiftModule.SendMsgCGGetItemRewardMsg(id, count); break;
            case EnumRecoveryType.EasyNormal: GiftModule.SendMsgCGGetRewardOneKeyMsg(); break;
            case EnumRecoveryType.EasyPrefect: GiftModule.SendMsgCGGetTopRewardOneKeyMsg(); break;
        }
    }
}
