using Engine.UI;
using CostItem = CostItemHelper.CostItem;

/// <summary>The items that something grows on, in the grid of its node; the player chooses one of them.</summary>
public sealed class FeedingStrip : Component
{
    readonly List<CommonIcon> costList = [];
    CostItem? chosen;

    /// <summary>
    /// At first it is the first that the player has. Later his choice stays, also when it has run out: his next click isn't meant for
    /// something dearer.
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
        Choose(food.Find(cost => cost.boundItemId == chosen?.boundItemId) ?? food.Find(cost => cost.GetTotalOwnNum() > 0)
            ?? food.FirstOrDefault());
    }

    /// <summary>The chosen item, if the player has it or its twin; if not, a tip says so.</summary>
    public bool TryTake(out int item)
    {
        item = chosen?.boundItemId ?? 0;
        return chosen is not null && CostItem.Of(item, chosen.unboundItemId, 1).Check();
    }

    protected override void OnDisabled() => chosen = null;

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
