using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Inventory;

/// <summary>The bag, the tips of items, and what they lead to.</summary>
public sealed class BagScreens : Samples
{
    const int bagPage = 2, combinePage = 3, pill = 11031, melon = 11045, bluestone = 111101, treasureMap = 11203, tusksForOre = 5;

    static readonly Sample sources = Sample.Of(EnumUIType.ItemApproachPanel,
        _ => TipsManager.Instance.ShowTips((int)EnumBID.Item, bluestone, EnumItemViewType.Other));

    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.CharacterUI, bagPage) { Name = "Bag" },
        new(EnumUIType.ItemTipsUI, _ => [Stack(bluestone), EnumItemViewType.Bag]),
        new(EnumUIType.ItemTipsUI, _ => [Stack(melon), EnumItemViewType.BagToStorage]) { Name = "ItemTipsUI-Expiring" },
        sources.After("approachBtn") with { Allows = ["ItemTipsUI"] },
        new(EnumUIType.ItemTipsWithApproachPanel, bluestone),
        new(EnumUIType.EquipOperateUI, combinePage, (long)bluestone) { Name = "Combine" },
        new(EnumUIType.BatchUseItemUI, _ => [Stack(pill)]),
        new(EnumUIType.BatchSellItemUI, _ => [Stack(pill)]),
        new(EnumUIType.BuyMoneyPanel, EnumAttributeType.Coin),
        new("MoneyExchange", _ => UIControlCenter.UIPanelManager.OpenMoneyExchangePanel(EnumAttributeType.Gold, 500_250, null)),
        new(EnumUIType.Panel_ItemExchangeUI, tusksForOre),
        new(EnumUIType.Panel_CombineMsgBoxUI, null, EnumBoundTipsType.NormalCombine),
        new(EnumUIType.Panel_AutoUseItemTipsUI, game =>
        {
            game.OnServer(me => me.Trade(get: Goods.Item(treasureMap), source: GoodsSource.ToPackage));
            game.Until(() => ModuleHelper.packageModule!.GetPackItemBySid(treasureMap) is not null);
            return [new SmallProgressTreasure { PackItem = Stack(treasureMap) }];
        }),
    ];

    static PackageItem Stack(int item) => ModuleHelper.packageModule!.GetPackItemBySid(item)!;
}
