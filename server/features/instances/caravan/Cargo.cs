namespace Server;

/// <summary>So many of one kind of goods, valued by the leg that they were last on.</summary>
sealed class Bale
{
    public int Goods, Leg, Bought, Count;

    public CommodityInfo Record() => new() { CommodityId = Goods, PathId = Leg, BuyNum = Bought, NowNum = Count };

    /// <summary>In single precision, as clients work it out.</summary>
    public int Worth(Tables tables, int leg) =>
        (int)MathF.Floor(tables.Get<LegRow>(leg).PathPrice * (tables.Get<CommodityRow>(Goods).Price * Count));
}

/// <summary>A merchant's run, from the purchase to the sale. Its car is made anew from this after a restart.</summary>
sealed class Cargo
{
    public List<Bale> Bales = [];

    /// <summary>0 until it has set out.</summary>
    public int Leg;

    /// <summary>The last point of the leg that the car has reached.</summary>
    public int Step;

    public long Ends, Shield, Damage;

    /// <summary>Those who have signed the last contract, and the guards among them.</summary>
    public List<long> Company = [], Guards = [];

    public bool IsLoaded() => Bales.Count > 0;

    public void Empty()
    {
        (Bales, Company, Guards) = ([], [], []);
        Leg = Step = 0;
        Ends = Shield = Damage = 0;
    }
}

/// <summary>A caravan's car on the road.</summary>
sealed class Car(GameServer server, Player owner, NpcRow row) : Figure(server, server.Places.NextId())
{
    /// <summary>The character as he was when it set out; he may have logged in again since.</summary>
    public Player Owner => Server.World.Find(owner.Id) ?? owner;

    public NpcRow Row => row;
    public Cargo Cargo => owner.Kept<Cargo>();
    public LegRow Leg => Server.Tables.Get<LegRow>(Cargo.Leg);
    public bool HasArrived => Cargo.Step >= Leg.Way.Length - 1;

    /// <summary>It stands while it is struck.</summary>
    public long HaltsUntil { get; set; }

    public override EnumBID Kind => EnumBID.Car;

    /// <summary>Its leg ends where it is.</summary>
    public void Arrive()
    {
        Stop();
        Cargo.Step = Leg.Way.Length - 1;
    }

    protected override void Introduce(PBCharacterInfo record) => (record.Sid, record.MasterName) = (row.Id, owner.Name);
}
