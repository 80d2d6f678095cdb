/// <summary>The rushes for level and fight power: which prizes the player has, and how many of each are gone.</summary>
public sealed partial class PreferenceModule
{
    /// <summary>
    /// The claimed prize ids of each rush. A rush without an entry has not been described by the
    /// server yet.
    /// </summary>
    readonly Dictionary<int, List<int>> mapLimitPower = [];
    /// <summary>
    /// Rush, then prize id, then how many of that prize are gone.
    /// </summary>
    readonly Dictionary<int, Dictionary<int, int>> mapGetNumber = [];

    public static void SendMsgCGLimitRewardMapMsg(int type) => Send(new CGLimitRewardMapMsg { Type = type });

    public static void SendMsgCGGetLimitLevelRewardMsg(int id, int type) =>
        Send(new CGGetLimitLevelRewardMsg { RewardId = id, Type = type });

    public static IEnumerable<UpgradeLimitPrototype> GetUpgradeLimitPrototype(int type) =>
        UpgradeLimitPrototype.All.Where(row => row.type == type);

    public List<int>? GetDataToMapPower(int type) => mapLimitPower.GetValueOrDefault(type);

    public bool GetPowerRewardIdState(int type, int id) => GetDataToMapPower(type)?.Contains(id) ?? false;

    public int GetPowerGetNumber(int type, int id) => mapGetNumber.GetValueOrDefault(type)?.GetValueOrDefault(id) ?? 0;

    void RegisterRushes()
    {
        var net = NetManager.Instance;
        net.Register<GCLimitLevelPowerInfo>(HandleGCLimitLevelPowerInfo);
        net.Register<GCLimitRewardMapResult>(HandleGCLimitRewardMapResult);
        net.Register<GCGetLimitLevelRewardResult>(HandleGCGetLimitLevelRewardResult);
    }

    void HandleGCLimitLevelPowerInfo(GCLimitLevelPowerInfo info)
    {
        // The ids are copied into a list of the module's own, since later claims are added to it
        // and the message should stay as it came.
        mapLimitPower[info.Type] = [.. info.rewardIdList];
        // The message brings only claimed ids; the gears themselves come from the local table,
        // filtered by rush.
        Manager.TempletMapInitial(GetUpgradeLimitPrototype(info.Type).Select(RechargeOperateInfoClient.ConvertData));
        Manager.RefreshActivity(info.Type);
        ModuleDebug($"Rush {info.Type}: {info.rewardIdList.Count} prizes are claimed.");
    }

    void HandleGCLimitRewardMapResult(GCLimitRewardMapResult result)
    {
        // The old stock is dropped first, so a prize that the new list leaves out counts as 0 gone
        // and doesn't keep its former number.
        mapGetNumber.Remove(result.Type);
        foreach (var gone in result.unRewardList) AddDataToMapGetNumber(result.Type, gone.RewardId, gone.Num);
        Manager.RefreshActivity(result.Type);
        ModuleDebug($"Rush {result.Type}: the stock of {result.unRewardList.Count} prizes was told.");
    }

    void HandleGCGetLimitLevelRewardResult(GCGetLimitLevelRewardResult result)
    {
        var (type, id) = (result.Type, result.RewardId);
        ModuleDebug($"Prize {id} of rush {type}: result {result.Result}.");
        if (!NetManager.ResultSuccess(result.Result))
        {
            // A refusal changes no local state. The answer to this request replaces the stock and
            // refreshes the activity.
            SendMsgCGLimitRewardMapMsg(type);       // another may just have taken the last
            return;
        }
        // If the rush has not been described yet there is no list, and the claim isn't noted here.
        GetDataToMapPower(type)?.Add(id);
        // The player's own prize is counted locally, without asking for the stock again: 7 gone
        // becomes 8.
        AddDataToMapGetNumber(type, id, GetPowerGetNumber(type, id) + 1);
        Manager.RefreshLogic(EnumOperateType.Refresh, EnumPreferenceRefreshIdType.Id, [type, id]);
    }

    void AddDataToMapGetNumber(int type, int id, int count)
    {
        // An existing map is kept, so the counts of the rush's other prizes survive.
        mapGetNumber.TryAdd(type, []);
        mapGetNumber[type][id] = count;
    }
}
