namespace Server;

/// <summary>A caravan run: a merchant loads goods on trust, his team signs for each leg, and a station pays for what arrives.</summary>
sealed partial class Caravans : Feature
{
    const int yes = 1, function = 1006, firstMerchantLevel = 1101;

    /// <summary>Metres from an NPC within which he deals.</summary>
    const float earshot = 20;

    public CaravanTerms Terms => Tables.All<CaravanTerms>().First();

    Teams Teams => Get<Teams>();

    /// <summary>He, or the one of his team whose goods they carry.</summary>
    public Player? OwnerOf(Player player) => Mates(player).FirstOrDefault(static mate => mate.Kept<Cargo>().IsLoaded());

    public TraderRow RowOf(Player player) => Tables.Get<TraderRow>(Get<Identities>().RowOf(player)?.Id ?? firstMerchantLevel);

    public bool IsNear(Figure figure, int npcId) =>
        figure.Place?.Npcs.Any(npc => npc.Row.Id == npcId && figure.DistanceTo(npc) <= earshot) ?? false;

    public IEnumerable<CommodityRow> OfferFor(Player player) => Tables.All<CommodityRow>().Where(row => row.OpenLevel <= player.Level);

    public void Load(Player owner, IEnumerable<(int Goods, int Count)> lines)
    {
        var cargo = owner.Kept<Cargo>();
        cargo.Bales =
            [.. lines.Select(line => new Bale { Goods = line.Goods, Leg = Terms.FirstLeg, Bought = line.Count, Count = line.Count })];
        foreach (var mate in Mates(owner))
        {
            var loaded = new GCBuyCommodityOK { Result = yes, CarryCapacityMax = RowOf(owner).Capacity };
            // The buyer gets no goods: with them, his shop would stay open.
            if (mate != owner) cargo.Bales.ForEach(bale => loaded.AddCommodityInfoList(bale.Record()));
            mate.Send(loaded);
        }
    }

    /// <summary>Ends his run without pay.</summary>
    public void Unload(Player owner)
    {
        owner.Kept<Cargo>().Empty();
        Get<Cars>().Unhitch(owner);
        foreach (var mate in Mates(owner)) mate.Sheet.Rework();
        Release(Teams.Of(owner));
    }

    /// <summary>
    /// A team that carries nothing any more has no run as its goal, and ends if nobody has joined it. One that a resident leads sets out
    /// again.
    /// </summary>
    void Release(Team? team)
    {
        if (team is not { Target.Id: CaravanResidents.CaravanTarget, Members: [{ IsResident: false }, ..] }
            || OwnerOf(team.Captain) is not null) return;
        if (team.Members is [var alone]) Teams.Dismiss(alone);
        else Get<TeamMatching>().ForgetTarget(team);
    }

    public int Profit(Player owner, int leg) => RowOf(owner).ExtraReward + owner.Kept<Cargo>().Bales.Sum(bale => bale.Worth(Tables, leg));

    public IEnumerable<Player> Mates(Player player) => Teams.Of(player)?.Members.ToArray() ?? [player];

    [On]
    void Offer(Player player, CGRunBusinessEntry wish)
    {
        RequireMayLoad(player);
        var offer = new GCBuyCommodity { Result = yes, CarryCapacityMax = RowOf(player).Capacity };
        foreach (var row in OfferFor(player))
        {
            int most = Math.Min(row.MaxNum, offer.CarryCapacityMax / row.Space);
            offer.AddCommodityInfoList(new() { CommodityId = row.Id, MaxNum = most, Price = row.Price });
        }
        player.Send(new GCRunBusinessEntry { Result = yes });
        player.Send(offer);
    }

    [On]
    void Buy(Player player, CGBuyCommodityOK wish)
    {
        RequireMayLoad(player);
        var lines = wish.commodityInfoListList.Select(line => (Row: Tables.Get<CommodityRow>(line.CommodityId), line.BuyNum)).ToList();
        Require(lines is not [] && lines.DistinctBy(line => line.Row.Id).Count() == lines.Count, Refusal.NoClick);
        Require(lines.TrueForAll(line => line.BuyNum > 0 && line.BuyNum <= line.Row.MaxNum && line.Row.OpenLevel <= player.Level),
            Refusal.NoClick);
        Require(lines.Sum(line => line.Row.Space * line.BuyNum) <= RowOf(player).Capacity, Texts.RunBusiness_Commodity_Limit);
        if (Teams.Of(player) is null) Teams.Found(player, CaravanResidents.CaravanTarget);      // clients drop the load of one who has none
        Load(player, lines.Select(line => (line.Row.Id, line.BuyNum)));
    }

    [On]
    void Settle(Player player, CGRunBusinessEnd wish)
    {
        if (Camps.Raids(player))
        {
            Get<Robberies>().Sell(player);
            return;
        }
        var owner = Need(OwnerOf(Teams.LedBy(player).Captain), Texts.RunBusiness_Not_RunBusiness);
        StationOf(owner, player);
        var cargo = owner.Kept<Cargo>();
        int profit = Profit(owner, cargo.Leg), exp = Get<CaravanWages>().ExpFor(cargo.Bales);
        foreach (var mate in Mates(player))
        {
            if (cargo.Company.Contains(mate.Id) && Camps.Trades(mate)) Get<CaravanWages>().Pay(mate, profit, exp);
            else TellEnd(mate);
        }
        Unload(owner);
        var tally = Goods.Item(Terms.Tally);
        if (!owner.IsResident && owner.Kept<Bag>().Count(Terms.Tally) == 0 && owner.CanCarry(tally)) owner.Trade(get: tally);
    }

    /// <summary>Who is no merchant any more gives the goods back.</summary>
    [On]
    void Turn(Player player, RoseInIdentity deed)
    {
        if (player.Kept<Identity>().Camp == Camps.Merchant || !player.Kept<Cargo>().IsLoaded()) return;
        Unload(player);
        foreach (var mate in Mates(player))
        {
            TellEnd(mate);
            mate.Tip(Texts.RunBusiness_Cancel);
        }
    }

    /// <summary>A client empties both cars at this, so a raider hears of his loot anew.</summary>
    void TellEnd(Player player)
    {
        player.Send(new GCRunBusinessEnd { Result = yes });
        Get<Robberies>().Tell(player);
    }

    /// <summary>A load that hasn't set out may be packed anew.</summary>
    void RequireMayLoad(Player player)
    {
        Get<Functions>().RequireOpen(player, function);
        Require(player.Sheet[Stat.PKMode] == Camps.Merchant, Texts.RunBusiness_OnlyMerchants);
        Require(Teams.Of(player) is not { } team || team.Captain == player, Texts.Team_OnlyCaptain);
        Require(OwnerOf(player) is not { } owner || owner == player && owner.Kept<Cargo>().Leg == 0, Texts.RunBusiness_Purchased);
        Require(IsNear(player, Tables.Get<LegRow>(Terms.FirstLeg).NpcId), Texts.Caravan_NotAtTrader);
    }

    /// <summary>Refuses unless car and captain have both reached the end of the leg.</summary>
    LegRow StationOf(Player owner, Player captain)
    {
        var car = Need(Get<Cars>().Of(owner), Texts.Caravan_NotArrived);
        var station = Tables.Get<LegRow>(car.Leg.NextId);
        Require(car.HasArrived || IsNear(car, station.NpcId), Texts.Caravan_NotArrived);
        Require(IsNear(captain, station.NpcId), Texts.Caravan_NotAtStation);
        if (!car.HasArrived) car.Arrive();      // the captain is ahead of it by a step
        return station;
    }
}
