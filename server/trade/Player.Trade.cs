namespace Server;

/// <summary>The one way to take and give money, goods and experience.</summary>
public sealed partial class Player
{
    /// <summary>Takes and gives, with the pushes that the client needs. What he can't pay or carry refuses the whole call.</summary>
    public void Trade(Goods? pay = null, Goods? get = null, GoodsSource source = GoodsSource.Normal)
    {
        var covered = Goods.None;
        foreach (var good in pay ?? Goods.None)
        {
            if (good.FillsBag) Kept<Bag>().Take(this, good);
            else covered += Kept<Purse>().Take(this, (Stat)good.Id, good.Count);
        }
        foreach (var good in get ?? Goods.None)
        {
            if (good.FillsBag) Kept<Bag>().Give(this, good, source);
            else if (good.Id == (int)Stat.Exp) Server.Features.Get<Levels>().Give(this, good.Count);
            else Kept<Purse>().Give((Stat)good.Id, good.Count);
        }
        foreach (var good in (pay ?? Goods.None) + covered) Did(new Spent(good));
        foreach (var good in get ?? Goods.None) Did(new Gained(good));
    }

    /// <summary>For a rule that goes on either way; a rule that would refuse just trades.</summary>
    public bool CanPay(Goods price) => price.GroupBy(good => (good.Kind, good.Id)).All(same =>
    {
        var good = same.First();
        long has = good.FillsBag ? Kept<Bag>().Count(Server.Tables, good) : Kept<Purse>().Worth(Server.Tables, (Stat)good.Id);
        return has >= same.Sum(one => (double)one.Count);
    });

    public bool CanCarry(Goods goods) => Kept<Bag>().HasRoom(Server.Tables, goods);
}
