/// <summary>Level gifts.</summary>
public sealed partial class GiftManager
{
    public static OrderedDictionary<int, LevelGiftPrototype> GetMapLevel() => PrototypeManager.Instance.GetTableDic<LevelGiftPrototype>();

    public static bool IsGetLevelReward(int id) => GiftModule.Instance.IsGetLevelReward(id);

    public static ClaimState StateOf(LevelGiftPrototype gift) =>
        Claim.StateOf(IsGetLevelReward(gift.PrototypeId), reached: EntityManager.User?.level >= gift.param);

    public static void RefreshPendingLevel() =>
        KeepPending(EnumSystemOpen.Welfare_Level, ModuleManager.Instance.GetModule<GiftModule>() is { IsShowUILevel: true });
}
