/// <summary>The player's wishing tree in this week.</summary>
public sealed class WishTreeData
{
    /// <summary>How often he has watered it.</summary>
    public int Num { get; set; }

    /// <summary>He has harvested.</summary>
    public bool Status { get; set; }

    public IReadOnlyList<WishTreePrototype> FruitList { get; private set; } = [];

    public void Refresh(GCPushWishData push)
    {
        (Num, Status) = (push.Num, push.Status == 1);
        RefreshFruit(push.fruitList);
    }

    public void RefreshFruit(IEnumerable<int> ids) => FruitList =
        [.. ids.Select(PrototypeManager.Instance.GetTableDic<WishTreePrototype>().GetValueOrDefault).OfType<WishTreePrototype>()];
}
