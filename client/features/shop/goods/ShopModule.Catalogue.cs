/// <summary>A group of a shop's goods, or of whatever else a tree of groups lists.</summary>
public sealed record ShopGroupInfo(int Id, string Name);

/// <summary>One shop's goods by their upper and lower group, in the order of the table.</summary>
public sealed class ShopShelves : OrderedDictionary<int, OrderedDictionary<int, List<ShopPrototype>>>;

/// <summary>Questions about the shop table.</summary>
public sealed partial class ShopModule
{
    public static List<ShopPrototype> GetList(int shopId) => ShopPrototype.All.FindAll(row => row.ShopId == shopId);

    public static List<ShopPrototype> GetList(int shopId, int groupId, int sonId) =>
        GetList(shopId).FindAll(row => row.GroupFather == groupId && row.GroupSon == sonId);

    public static List<ShopGroupInfo> GetGroupFatherList(int shopId) =>
        [.. GetList(shopId).DistinctBy(row => row.GroupFather).Select(row => new ShopGroupInfo(row.GroupFather, row.GroupFatherName))];

    public static List<ShopGroupInfo> GetGroupFatherList(ShopShelves shop) =>
        [.. shop.Select(father => new ShopGroupInfo(father.Key, father.Value.GetAt(0).Value[0].GroupFatherName))];

    public static List<ShopGroupInfo> GetGroupSonList(int shopId, int fatherId) =>
    [
        .. GetList(shopId).Where(row => row.GroupFather == fatherId).DistinctBy(row => row.GroupSon)
            .Select(row => new ShopGroupInfo(row.GroupSon, row.GroupSonName)),
    ];

    public static int GetDefaultSonId(int shopId, int fatherId) => GetGroupSonList(shopId, fatherId)[0].Id;

    /// <summary>A shop is named by its first row; those without rows are left out.</summary>
    public static List<string> GetShopIdNames(IEnumerable<int> shopIds) =>
        [.. shopIds.SelectMany(id => GetList(id).Take(1)).Select(row => row.Name)];

    /// <summary>What this player sees of these shops. Groups and shops where he sees nothing are left out.</summary>
    /// <param name="targetList">The rows of the target shop that stand for the target item.</param>
    public static OrderedDictionary<int, ShopShelves> GetShopDict(IEnumerable<int> shopIdList, int targetShopId, int targetSid,
        out List<ShopPrototype> targetList)
    {
        OrderedDictionary<int, ShopShelves> shops = [];
        targetList = [];
        foreach (int shopId in shopIdList.Distinct())
        {
            ShopShelves shelves = [];
            foreach (var father in GetList(shopId).GroupBy(row => row.GroupFather))
                foreach (var son in father.GroupBy(row => row.GroupSon))
                {
                    List<ShopPrototype> seen = [.. son.Where(row => row.IsVisible)];
                    if (seen.Count == 0) continue;
                    shelves.TryAdd(father.Key, []);
                    shelves[father.Key].Add(son.Key, seen);
                    if (shopId == targetShopId) targetList.AddRange(seen.Where(row => row.Sid1 == targetSid));
                }
            if (shelves.Count > 0) shops.Add(shopId, shelves);
        }
        return shops;
    }
}
