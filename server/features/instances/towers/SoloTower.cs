namespace Server;

/// <param name="Drop">The row of DropOut that is rolled each time.</param>
[Table("ClimbTower")]
sealed record SoloFloorRow(
    int Id, int NextId, int SceneId, Dictionary<int, int> Foes, [Column("rewardDisposable")] Goods FirstReward, [Column("reward")] int Drop)
    : IFloor;

/// <summary>How far a character has come in the towers. Floors are rows, and their ids rise.</summary>
public sealed class TowerRecord
{
    /// <summary>The highest floor ever passed, alone; and in a team the highest one up to which he has passed them all.</summary>
    public int Best, TeamBest;

    /// <summary>Those above it that he has passed, too, as he helped a team.</summary>
    public HashSet<int> TeamAhead = [];

    /// <summary>The highest one passed or swept today.</summary>
    public int Today;

    public bool HasSwept;

    /// <summary>Floors that a climb from yesterday has paid for today.</summary>
    public HashSet<int> PaidEarly = [];
}

/// <summary>The tower that is climbed alone, from the bottom each day; a sweep skips what he has passed before.</summary>
sealed class SoloTower : Feature, ITower
{
    const int function = 1007, activity = 31, ranking = 12;
    const int sweepCost = 1404;     // a setting
    const int swept = 1, nothingToSweep = 2;
    const int otherFloor = 87;      // a reason

    IEnumerable<SoloFloorRow> Floors => Tables.All<SoloFloorRow>();

    public IFloor? Above(IFloor floor, IEnumerable<Player> party) => Tables.Find<SoloFloorRow>(floor.NextId);

    public Goods Pass(Player player, IFloor floor) => Count(player, (SoloFloorRow)floor) + Get<Spoils>().Settle(player);

    Goods Count(Player player, SoloFloorRow row)
    {
        var record = player.Kept<TowerRecord>();
        var reward = row.Id > record.Best ? row.FirstReward : Goods.None;
        bool pastMidnight = Next(record)?.Id != row.Id;      // the new day begins at the bottom
        if (pastMidnight) record.PaidEarly.Add(row.Id);
        else record.Today = row.Id;
        record.Best = Math.Max(record.Best, row.Id);
        player.Did(new DidActivity(activity));
        return pastMidnight || !record.PaidEarly.Contains(row.Id) ? reward + Get<Loot>().Roll(row.Drop) : reward;
    }

    public PacketDistributed Result(int result, int floor, int secondsLeft, int reason) =>
        new GCClimbTowerResult { Result = result, ClimpId = floor, LastTime = secondsLeft, Reason = reason };

    public PacketDistributed Deaths(int count) => new GCClimbTowerDieCountMsg { Count = count };

    protected internal override void Start() => Get<Rankings>().Add(ranking,
        player => player.IsResident ? Rankings.Rival(player, ranking, Floors.Count()) : player.Kept<TowerRecord>().Best,
        (row, _, floor) => row.ClimbPassId = (int)floor);

    SoloFloorRow? Next(TowerRecord record) => Floors.FirstOrDefault(floor => floor.Id > record.Today);

    [On] void Show(Player player, CGGetClimbTowerDataMsg wish) => Tell(player);

    void Tell(Player player)
    {
        var record = player.Kept<TowerRecord>();
        player.Send(new GCClimbTowerDataResult
        {
            SweepMaxId = record.Best, PassMaxId = record.Best, SweepState = record.HasSwept ? swept : 0, ClimpId = Next(record)?.Id ?? 0,
        });
    }

    [On]
    void Enter(Player player, CGClimbTowerMsg wish)
    {
        if (Get<Climbs>().IsIn(player, this)) return;       // a second click
        Get<Functions>().RequireOpen(player, function);
        if (Next(player.Kept<TowerRecord>()) is { } floor) Get<Climbs>().Begin(this, floor, [player]);
        else player.Send(Result(result: 0, floor: 0, secondsLeft: 0, otherFloor));
    }

    [On]
    void Leave(Player player, CGClimbTowerExitMsg wish) => Get<Climbs>().Leave(player, this);

    [On]
    void Sweep(Player player, CGSweepMsg wish)
    {
        var record = player.Kept<TowerRecord>();
        if (record.HasSwept || record.Today >= record.Best || Get<Climbs>().IsIn(player, this))
        {
            player.Send(new GCSweepResult { SweepState = nothingToSweep });
            return;
        }
        player.Trade(pay: Tables.Setting<Goods>(sweepCost));
        var (result, all) = (new GCSweepResult { SweepState = swept, SweepMaxId = record.Best }, Goods.None);
        while (Next(record) is { } floor && floor.Id <= record.Best)
        {
            var (goods, award) = (Count(player, floor), new SweepAward());
            foreach (var good in goods.Where(good => good.Kind != EnumBID.Money))
                award.AddItemData(new() { Bid = (int)good.Kind, Sid = good.Id, Num = (int)good.Count });
            result.AddSweepAward(award);
            all += goods;
        }
        // Clients let the awards float by, floor after floor. Of things from this source they tell nothing else; of money they always tell.
        if (player.CanCarry(all)) player.Trade(get: all, source: GoodsSource.Decompose);
        else Get<Mail>().GiveOrSend(player, all.Merged());
        (record.HasSwept, result.ClimpId) = (true, Next(record)?.Id ?? 0);
        player.Send(result);
    }

    [On]
    void Renew(Player player, DayTurned deed)
    {
        var record = player.Kept<TowerRecord>();
        (record.Today, record.HasSwept, record.PaidEarly) = (0, false, []);
        if (!player.IsArriving && !Get<Climbs>().IsIn(player, this)) Tell(player);      // he may stand before its window
    }

    /// <summary>What he has outgrown lies behind him.</summary>
    [On]
    void Season(Player player, Seasoned deed)
    {
        const int levelsBelow = 3;
        if (!Get<Functions>().IsOpen(player, function)) return;
        var passed = Floors.TakeWhile(floor => floor.Foes.Keys.All(foe => Tables.Get<NpcRow>(foe).Level <= deed.Level - levelsBelow));
        player.Kept<TowerRecord>().Best = passed.LastOrDefault()?.Id ?? 0;
    }
}
