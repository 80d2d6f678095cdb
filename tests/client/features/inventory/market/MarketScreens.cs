/*
 * Prepares the market, its pricing window and the bag's side views as samples that can be shown
 * one by one. A sample gives the player goods on the server where it needs them, waits until the
 * client has them, and opens its screen through the client's own managers and modules. The views
 * of the warehouse and of taking apart both continue from the one bag sample by further clicks.
 */
using com.quarn.common.message;
using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Inventory;

/// <summary>The market, and the bag's views of the warehouse and of taking pieces apart.</summary>
public sealed class MarketScreens : Samples
{
    const int salve = 111001, ore = 111102, sword = 201102, helm = 201202, whiteHelm = 1201;

    static readonly Sample bag = new(EnumUIType.CharacterUI, game =>
    {
        Give(game, Goods.Piece(whiteHelm, 3) + Goods.Piece(helm, 2) + Goods.Piece(sword) + Goods.Item(ore, 9));
        // Needs the ore to be in the client's bag already, since slot and pid are read from there;
        // the wait in Give sees to that.
        StorageModule.SendToStorage(Stack(ore).pos, Stack(ore).pid);
        return [(int)EnumCharacterUIType.Bag];
    }) { Name = "Bag" };

    static MarketStallManager Market => MarketStallManager.Instance;

    public override IEnumerable<Sample> All =>
    [
        Buying("Goods", 0),
        Buying("Item", salve),
        Buying("Piece", sword),
        Pricing("Stepped", ore, Goods.Item(ore, 12)),
        Pricing("Typed", sword, Goods.Piece(sword)),
        Sample.Of(EnumUIType.Panel_MarketStallUI, game =>
        {
            Give(game, Goods.Item(ore, 12));
            // Lists 3 ore at each of three prices, 9 of the 12, so some stay in the bag beside the
            // stall.
            foreach (int price in (int[])[48, 52, 60]) MarketStallModule.SendMsgCGUpShelf(Stack(ore).pos, 3, Stack(ore).pid, price);
            game.Pass(seconds: 1);
            // Marks the first listing as expired in the client's data alone. This has to come
            // after the pause, when the listings have arrived, and before the panel opens and
            // reads them.
            MarketStallManager.GetStallDetialList()[0].IsTimeout = 1;
            Market.OpenMarketPanel(EnumMarketUIType.OnSale, 0);
        }) with { Name = "Market-Stall" },
        Sample.Of(EnumUIType.Panel_MarskStallOnSaleUI, _ => Market.OnSaleOff(Expired)) with { Name = "Pricing-Expired" },
        bag.After("storageBtn"),
        bag.After("decomposeBtn", "gd/1", "addBtn"),
    ];

    /// <summary>
    /// Made up on the client with no listing on the server behind it, which is enough to draw the
    /// window.
    /// </summary>
    static StallItemDetailInfo Expired => new() { Bid = (int)EnumBID.Item, Sid = ore, Num = 3, Price = 48, IsTimeout = 1 };

    static Sample Buying(string name, int goods) => Sample.Of(EnumUIType.Panel_MarketStallUI, game =>
    {
        Market.OpenMarketPanel(EnumMarketUIType.Buy, goods);
        game.Pass(seconds: 2);
    }) with { Name = $"Market-{name}" };

    static Sample Pricing(string name, int sid, Goods goods) => Sample.Of(EnumUIType.Panel_MarskStallOnSaleUI, game =>
    {
        Give(game, goods);
        Market.OnSalePackItem(Stack(sid), openStallUI: false);
        game.Pass(seconds: 1);
    }) with { Name = $"Pricing-{name}" };

    /// <summary>
    /// The pause lets the goods reach the client; Stack would find nothing if it were called at
    /// once.
    /// </summary>
    static void Give(TestGame game, Goods goods)
    {
        game.OnServer(me => me.Trade(get: goods, source: GoodsSource.ToPackage));
        game.Pass(seconds: .5);
    }

    static PackageItem Stack(int sid) => ModuleHelper.packageModule!.GetPackItemBySid(sid)!;
}
