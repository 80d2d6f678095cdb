namespace Server;

/// <summary>Blows drain a car's shield, then knock goods off it, never the share that is safe. A fence buys the loot.</summary>
sealed class Robberies : Feature
{
    const int yes = 1, whole = 100, haltSeconds = 2, secondsBetweenAlarms = 10, secondsToSellAlong = 60, secondsBetweenLooks = 3;

    sealed class RaidersSack
    {
        public List<Bale> Bales = [];
    }

    /// <summary>Until then: a car raises no new alarm, and a raider may sell along with a mate.</summary>
    sealed class Grace
    {
        public long Until;
    }

    /// <summary>Who knows that a car has nothing left, and when it is looked who else has come.</summary>
    sealed class Warned
    {
        public HashSet<long> Raiders = [];
        public Alarm? Next;
    }

    Caravans Caravans => Get<Caravans>();

    protected internal override void Start() => Get<Sides>().Truces.Add((_, target) => target is Car car && IsStripped(car));

    /// <summary>What isn't paid for stays in his sack.</summary>
    public void Sell(Player raider)
    {
        var (sack, row) = (raider.Kept<RaidersSack>(), Caravans.RowOf(raider));
        Require(sack.Bales is not [], Texts.RunBusiness_Not_RunBusiness);
        bool isThere = Caravans.IsNear(raider, Caravans.Terms.Fence);
        Require(isThere || Clock.Now < raider.Note<Grace>().Until, Texts.Caravan_NotAtFence);
        int left = Get<CaravanWages>().LeftToday(raider).Amount, worth = row.ExtraReward;
        List<Bale> sold = [];
        foreach (var bale in sack.Bales)
        {
            var part = new Bale { Goods = bale.Goods, Leg = bale.Leg, Count = bale.Count };
            while (part.Count > 0 && worth + part.Worth(Tables, part.Leg) > left) part.Count--;
            worth += part.Worth(Tables, part.Leg);
            bale.Count -= part.Count;
            sold.Add(part);
        }
        Require(sold.Exists(part => part.Count > 0), Texts.Caravan_NoMoreToday);
        sack.Bales.RemoveAll(bale => bale.Count == 0);
        Get<CaravanWages>().Pay(raider, worth, Get<CaravanWages>().ExpFor(sold));
        Tell(raider);
        foreach (var mate in Caravans.Mates(raider).Where(mate => isThere && mate != raider && mate.Kept<RaidersSack>().Bales is not []))
        {
            mate.Note<Grace>().Until = Clock.In(secondsToSellAlong);
            mate.Send(new GCPushMemberDeliver());
        }
    }

    /// <summary>Clients take a record's goods for those of one leg, so each is told as if it had just been taken.</summary>
    [Tells(Arrival.Instances)]
    public void Tell(Player player)
    {
        if (player.Kept<RaidersSack>().Bales is not [var first, ..] bales || !Camps.IsRaider(player)) return;
        var loot = new CarInfo { MasterId = player.Id, CarryCapacityMax = Caravans.RowOf(player).Capacity };
        var others = new GCAttackCarResult { Result = yes };
        foreach (var bale in bales)
        {
            if (bale.Leg == first.Leg) loot.AddCommodityInfoList(bale.Record());
            else others.AddCommodityInfoList(bale.Record());
        }
        player.Send(new GCInitCarInfo { Result = yes, CarInfo = loot });
        player.Send(others);
    }

    /// <summary>Who changes sides leaves his loot behind.</summary>
    [On]
    static void Turn(Player player, RoseInIdentity deed)
    {
        if (!Camps.IsRaider(player)) Drop(player);
    }

    /// <summary>So does who gives up raiding for a while; his client has told him so.</summary>
    [On]
    static void Rest(Player player, ChoseAttackMode deed)
    {
        if (deed.Mode != Camps.Raider) Drop(player);
    }

    static void Drop(Player player)
    {
        if (player.Kept<RaidersSack>().Bales is []) return;
        player.Kept<RaidersSack>().Bales = [];
        player.Send(new GCRunBusinessEnd { Result = yes });
    }

    /// <summary>A car never breaks down: with one point of health left it has nothing more to lose, and rolls on.</summary>
    [On]
    void Strike(Car car, Hurt deed)
    {
        var (cargo, health) = (car.Cargo, car.Sheet[Stat.MaxHP]);
        long absorbed = Math.Min(cargo.Shield, deed.Amount);
        cargo.Shield -= absorbed;
        cargo.Damage = Math.Min(health, cargo.Damage + deed.Amount - absorbed);
        car.Sheet[Stat.HP] = Math.Max(1, health - cargo.Damage);
        if (cargo.Damage < health)
        {
            car.HaltsUntil = Math.Max(car.HaltsUntil, Clock.In(haltSeconds));
            car.Stop();
        }
        if (absorbed > 0) TellCompany(car, new GCUpdateShield { Val = (int)cargo.Shield });
        if (Clock.Now >= car.Note<Grace>().Until) TellCompany(car, new GCRefreshCommodityInfo { Result = yes });
        car.Note<Grace>().Until = Clock.In(secondsBetweenAlarms);
        Plunder(car, ThiefBehind(deed.By.Answerable));
        if (IsStripped(car)) Spare(car);
    }

    /// <summary>It has lost all that it can lose.</summary>
    bool IsStripped(Car car) =>
        car.Cargo.Damage >= car.Sheet[Stat.MaxHP]
        && car.Cargo.Bales.TrueForAll(bale => bale.Bought - bale.Count >= Losable(car.Cargo, bale));

    /// <summary>Raiders who come to it later hear so, too, until a contract with fewer guards leaves more to take.</summary>
    void Spare(Car car)
    {
        var warned = car.Note<Warned>();
        warned.Next?.Cancel();
        if (!car.IsPresent) return;
        if (!IsStripped(car))
        {
            foreach (var raider in car.Viewers.Where(Camps.Raids).ToList()) Get<Sides>().Retell(raider);
            warned.Raiders.Clear();
            return;
        }
        foreach (var raider in car.Viewers.Where(Camps.Raids).Where(raider => warned.Raiders.Add(raider.Id)).ToList())
        {
            Get<Sides>().Retell(raider);
            raider.Tip(Texts.Caravan_Stripped);
        }
        warned.Next = Clock.After(secondsBetweenLooks, () => Spare(car));
    }

    /// <summary>What a resident knocks off goes to a real raider of its gang, or is lost.</summary>
    Player? ThiefBehind(Figure attacker) => attacker is Player { IsResident: true } resident
        ? Caravans.Mates(resident).FirstOrDefault(static mate => !mate.IsResident && Camps.Raids(mate))
        : attacker as Player;

    /// <summary>Of all that can be lost, the share has fallen off that the car has lost of its health.</summary>
    void Plunder(Car car, Player? thief)
    {
        var cargo = car.Cargo;
        double battered = (double)cargo.Damage / car.Sheet[Stat.MaxHP];
        int lost = cargo.Bales.Sum(static bale => bale.Bought - bale.Count);
        int due = (int)Math.Ceiling(cargo.Bales.Sum(bale => Losable(cargo, bale)) * battered) - lost;
        for (; due > 0 && cargo.Bales.FindAll(bale => bale.Bought - bale.Count < Losable(cargo, bale)) is [_, ..] loose; due--)
        {
            var bale = Dice.Pick(loose);
            var one = new Bale { Goods = bale.Goods, Leg = bale.Leg, Count = 1 };
            if (thief is not null && !Stow(thief, one)) return;
            bale.Count--;
            var loss = new GCRefreshCommodityInfo { Result = yes, ExpectReward = Caravans.Profit(car.Owner, cargo.Leg) };
            loss.AddCommodityInfoList(one.Record());
            TellCompany(car, loss);
        }
    }

    int Losable(Cargo cargo, Bale bale) =>
        bale.Bought * Math.Max(0, Tables.Get<CommodityRow>(bale.Goods).Drop - Caravans.Terms.GuardRate * cargo.Guards.Count) / whole;

    bool Stow(Player raider, Bale taken)
    {
        var bales = raider.Kept<RaidersSack>().Bales;
        if (bales.Append(taken).Sum(bale => Tables.Get<CommodityRow>(bale.Goods).Space * bale.Count) > Caravans.RowOf(raider).Capacity)
        {
            raider.Tip(Texts.Caravan_SackFull);
            return false;
        }
        var gain = new GCAttackCarResult { Result = yes };
        gain.AddCommodityInfoList(taken.Record());
        raider.Send(gain);
        if (bales.Find(bale => bale.Goods == taken.Goods && bale.Leg == taken.Leg) is { } same) same.Count += taken.Count;
        else bales.Add(taken);
        return true;
    }

    void TellCompany(Car car, PacketDistributed news)
    {
        foreach (var mate in Caravans.Mates(car.Owner)) mate.Send(news);
    }
}
