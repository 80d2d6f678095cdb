/// <summary>The slot of a material or of what is made from it; a click tells more about it.</summary>
public sealed class ItemCombineStuff : Component
{
    UIItemNormalScr _itemUI => Node.Get<UIItemNormalScr>()!;

    /// <summary>0 for none.</summary>
    public int prototypeId { get; private set; }

    public void RefreshItem(ItemPrototype? row)
    {
        prototypeId = row?.PrototypeId ?? 0;
        UIItemFreshUtility.FreshUIItemWithName(_itemUI, row, 0);
    }

    public void SetItemLabel(string text) => _itemUI.SetScrMemberInfo(EItemInfoType.Num, true, text);

    protected override void OnWake() => Node.OnClick(() =>
    {
        if (prototypeId > 0) TipsManager.Instance.ShowTips((int)EnumBID.Item, prototypeId, EnumItemViewType.Other);
    });
}
