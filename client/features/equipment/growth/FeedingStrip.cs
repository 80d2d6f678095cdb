using Engine.UI;
using CostItem = CostItemHelper.CostItem;

/// <summary>The items that something grows on, in the grid of its node; the player chooses one of them.</summary>
public sealed class FeedingStrip : Component
{
    readonly List<CommonIcon> costList = [];
    CostItem? chosen;
    bool hasFed;

    /// <summary>
    /// Chooses the first that the player has. His own choice stays; and what he feeds stays also when it has run out, for his next
    /// click isn't meant for something dearer.
    /// </summary>
    /// <param name="food">Each count is the experience that one piece gives.</param>
    public void Show(List<CostItem> food)
    {
        costList.Clear();
        Node.Get<Grid>()!.Show(food, (CommonIcon slot, CostItem cost) =>
        {
            // With its tips on, the slot stays a button; the click below takes their place.
            slot.Init((int)EnumBID.Item, cost.boundItemId);
            slot.SetName($"+{cost.num}");
            onItemNumChange(slot, cost);
            slot.BindItemChange((_, _, _) => onItemNumChange(slot, cost));
            costList.Add(slot);
        }, cost_Click);
        Choose(food.Find(cost => cost.boundItemId == chosen?.boundItemId && (hasFed || IsOwned(cost)))
            ?? food.Find(IsOwned) ?? food.FirstOrDefault());

        static bool IsOwned(CostItem cost) => cost.GetTotalOwnNum() > 0;
    }

    /// <summary>The chosen item, if the player has it or its twin; if not, a tip says so.</summary>
    public bool TryTake(out int item)
    {
        item = chosen?.boundItemId ?? 0;
        bool taken = chosen is not null && CostItem.Of(item, chosen.unboundItemId, 1).Check();
        hasFed |= taken;
        return taken;
    }

    /// <summary>Something else is to be fed now.</summary>
    public void Forget() => (chosen, hasFed) = (null, false);

    protected override void OnDisabled() => Forget();

    static void onItemNumChange(CommonIcon slot, CostItem cost) => slot.SetNum(cost.GetTotalOwnNum(), zeroInRed: true);

    void cost_Click(CostItem cost)
    {
        TipsManager.Instance.ShowTips((int)EnumBID.Item, cost.boundItemId, EnumItemViewType.Other);
        Choose(cost);
    }

    void Choose(CostItem? cost)
    {
        chosen = cost;
        foreach (var slot in costList) slot.Select(cost!.boundItemId);
    }
}
