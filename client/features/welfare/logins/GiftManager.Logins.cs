/// <summary>Login days.</summary>
public sealed partial class GiftManager
{
    public static OrderedDictionary<int, CumulativeLoginPrototype> GetMapCumulateLogin() =>
        PrototypeManager.Instance.GetTableDic<CumulativeLoginPrototype>();

    public static bool IsGetCumulativeLogin(int id) => GiftCumulativeLoginModule.Instance.IsGetCumulativeLogin(id);

    public static bool CanGetCumulativeLogin(int id) =>
        ModuleManager.Instance.GetModule<GiftCumulativeLoginModule>()?.LoginDay >= id && !IsGetCumulativeLogin(id);

    public static void InitialPendingCumulativeLogin() =>
        KeepPending(EnumSystemOpen.Welfare_CumulativeLogin, GiftCumulativeLoginModule.Instance.IsShowUI);

    /// <summary>The first prize that isn't taken, or else the last.</summary>
    public CumulativeLoginPrototype? GetNextModelData()
    {
        var prizes = GetMapCumulateLogin().Values.Where(row => row.IsShowcase).ToList();
        return prizes.Find(row => !IsGetCumulativeLogin(row.PrototypeId)) ?? prizes.LastOrDefault();
    }
}
