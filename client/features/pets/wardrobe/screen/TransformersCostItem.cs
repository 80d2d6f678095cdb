using Engine.UI;

/// <summary>An item that unlocking a look takes, in the slot of its node.</summary>
public sealed class TransformersCostItem : Component
{
    [Child("costName")] readonly Label labelName = null!;

    public void SetItemContent(GameReward cost)
    {
        UIItemFreshUtility.FreshUICostGameReward(Node.Get<UIItemNormalScr>()!, cost, EFreshCountType.CostWithTotalNum);
        string? item = ItemPrototype.Of(cost.ID)?.Name;
        labelName.Text = Lang.Transform_Limit_Cost.With(item);
    }
}
