using System.Globalization;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>A product for money.</summary>
[Table("Charge")]
public sealed record ChargeRow(int Id, [Column("costRmb")] int Cost, int Type, Goods Reward, Goods FirstReward, Goods ExtraReward,
    int VipLimit);

/// <summary>An order is about to be made. Whoever sells the product refuses now, if he must: a payment can't be refused.</summary>
/// <param name="Offer">What its seller gave to <see cref="Orders.Place"/>; 0 for a plain order.</param>
public sealed record Ordering(ChargeRow Product, int Offer) : Deed;

/// <summary>An order is delivered, once. The product's jade is given; its seller adds the rest. A refusal puts all of it off.</summary>
public sealed record Recharged(ChargeRow Product, int Offer) : Deed;

/// <summary>Makes orders, takes their payment at a till where no money moves, and delivers each paid one exactly once.</summary>
public sealed class Orders : Feature
{
    const int vipExpPerCoin = 2308, mostKept = 20;

    enum Stage { Open, Paid, Delivered }

    sealed class Order
    {
        public long Id, Account;
        public int Product, Offer;
        public Stage Stage;
    }

    sealed class OrderBook
    {
        public List<Order> Orders = [];
        public HashSet<int> Bought = [];
    }

    /// <summary>Makes an order and sends it to be paid. Call it first of all: from here on a refusal is answered, too.</summary>
    public void Place(Player player, int product, int offer = 0)
    {
        Call.IfRefused(new GCCreateOrderBack { Result = 0 });
        var row = Tables.Get<ChargeRow>(product);
        Require(Get<Vips>().LevelOf(player) >= row.VipLimit, Texts.VipTooLowToBuy);
        player.Did(new Ordering(row, offer));

        var orders = player.Kept<OrderBook>().Orders;
        // Or what is sold only once could be ordered twice, and both be paid.
        orders.RemoveAll(old => old.Stage == Stage.Open && old.Product == product);
        if (orders.Count >= mostKept && orders.Find(old => old.Stage != Stage.Paid) is { } oldest) orders.Remove(oldest);
        var order = new Order { Id = Store.NextId(), Account = player.Role.Account, Product = product, Offer = offer };
        orders.Add(order);
        string made = Clock.Wall.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        player.Send(new GCCreateOrderBack
        {
            Result = 1,
            OrderInfo = new() { OrderID = order.Id, Type = row.Type, CreateTime = made, ServerID = player.Realm.Id, Sid = product },
        });
    }

    protected internal override void Start()
    {
        Server.Web.Answer("pay/till", asked => new { code = TakePayment(asked) ? 1 : 0 });
        foreach (string path in (string[])["pay/tradeInfo", "pay/tradeInfoNew"])
            Server.Web.Answer(path, asked => new { code = 1, data = $"till-{asked["out_trade_no"]}" });
    }

    [On] void Create(Player player, CGCreateOrder wish) => Place(player, wish.Sid);

    /// <summary>Clients ask again for ever while they hear 0, so an order that isn't his gets no answer.</summary>
    [On]
    void Report(Player player, CGGetOrderState wish)
    {
        if (player.Kept<OrderBook>().Orders.Find(order => order.Id == wish.OrderID) is not { } order) return;
        Call.IfRefused(new GCOrderStateBack { OrderID = order.Id, State = 0, Sid = order.Product });
        Deliver(player, order.Id);
        player.Send(new GCOrderStateBack { OrderID = order.Id, State = order.Stage == Stage.Delivered ? 1 : 0, Sid = order.Product });
    }

    [Tells(Arrival.Shop)]
    void Tell(Player player)
    {
        var book = player.Kept<OrderBook>();
        var push = new GCLoginPushOrderInfo();
        foreach (int product in book.Bought) push.AddBuyList(product);
        player.Send(push);
        foreach (var order in book.Orders.Where(order => order.Stage == Stage.Paid)) player.Ask(new CGGetOrderState { OrderID = order.Id });
    }

    /// <summary>The payment is kept before anything is given: whatever breaks after it, the next login delivers.</summary>
    bool TakePayment(JsonObject asked)
    {
        if (asked["cpUserInfo"]?.ToString().Split('|') is not [_, _, var buyerText, var accountText, _, var orderText, _]) return false;
        if (!long.TryParse(buyerText, out long buyer)) return false;
        if (!long.TryParse(accountText, out long account)) return false;
        if (!long.TryParse(orderText, out long id)) return false;
        if (Server.Accounts.Open(account, asked["key"]?.ToString() ?? "") is null) return false;
        if (Store.Get<OrderBook>(buyer).Orders.Find(order => order.Id == id && order.Account == account) is not { } order) return false;
        if (order.Stage == Stage.Open) order.Stage = Stage.Paid;
        if (World.Find(buyer) is { } player) Call.Then(() => Deliver(player, id));
        return true;
    }

    void Deliver(Player player, long id)
    {
        var book = player.Kept<OrderBook>();
        if (book.Orders.Find(order => order.Id == id) is not { Stage: Stage.Paid } order) return;
        var row = Tables.Get<ChargeRow>(order.Product);
        order.Stage = Stage.Delivered;
        var bonus = book.Bought.Add(row.Id) ? row.FirstReward : row.ExtraReward;
        player.Trade(get: row.Reward + bonus + Goods.Money(Stat.VIPExp, (long)(row.Cost * Tables.Setting<double>(vipExpPerCoin))));
        player.Did(new Recharged(row, order.Offer));
    }
}
