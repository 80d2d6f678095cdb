/*
 * Keeps each realm's return times and each character's attempts, which are counted by boss type.
 * Bury stores a return time and AwaitReturn sets the timer that brings the boss back and tells the
 * realm; Start sets those timers again from the store. Spend, Buy and Renew change the attempts
 * that AttemptsLeft reads. Record joins both for the client, one boss at a time through Tell or
 * all of them through TellAll.
 */
namespace Server;

/// <summary>Keeps when each boss of the boss home is back, and each character's attempts and the boss that he watches.</summary>
public sealed partial class BossHomes : Feature
{
    const int done = 1, killed = 1;

    /// <summary>A client whose clock runs ahead would ask again and again for a boss that is almost due.</summary>
    const int slackMilliseconds = 1000;

    /// <summary>A realm's.</summary>
    sealed class BossReturns { public Dictionary<int, long> ByBoss = []; }

    sealed class BossAttempts
    {
        /// <summary>Today's, less those bought.</summary>
        public Dictionary<int, int> SpentByType = [];

        /// <summary>They are spent last, and outlast the day.</summary>
        public Dictionary<int, int> BoughtByType = [];

        /// <summary>
        /// A boss's id, or 0 for none.
        /// </summary>
        public int Watched;
    }

    /// <summary>
    /// Spent falls below 0 when attempts were bought: 3 a day with -2 spent leaves 5, while 3 with
    /// 4 spent leaves 0.
    /// </summary>
    public static int AttemptsLeft(Player player, BossRow boss) =>
        Math.Max(0, boss.Attempts - player.Kept<BossAttempts>().SpentByType.GetValueOrDefault(boss.Type));

    protected internal override void Start() => Clock.After(0, () =>
    {
        // Timers don't outlive the server, but return times do. Bosses already due need no timer,
        // since OpenField spawns them.
        foreach (var realm in Server.Realms)
            foreach (var boss in Tables.All<BossRow>().Where(boss => BackAt(realm, boss) > Clock.Now)) AwaitReturn(realm, boss);
    });

    static void Spend(Player player, BossRow boss, int attempts)
    {
        var spent = player.Kept<BossAttempts>().SpentByType;
        spent[boss.Type] = spent.GetValueOrDefault(boss.Type) + attempts;
    }

    /// <summary>
    /// A boss that was never killed has no entry and gives 0, which lies in the past, so it counts
    /// as back.
    /// </summary>
    long BackAt(Realm realm, BossRow boss) => Store.Get<BossReturns>(realm.Id).ByBoss.GetValueOrDefault(boss.Id);

    BossHome Record(Player player, BossRow boss)
    {
        long back = BackAt(player.Realm, boss);
        // A boss due in half a second is already reported as alive.
        bool isDead = back > Clock.Now + slackMilliseconds;
        var record = new BossHome { TmplateId = boss.Id, Num = AttemptsLeft(player, boss) };
        if (isDead) (record.BeginTime, record.KillStatus) = (back, killed);
        return record;
    }

    void Tell(Player player, BossRow boss) => player.Send(new GCUpdateBossHome { BossHome = Record(player, boss) });

    [Tells(Arrival.Instances)]
    void TellAll(Player player)
    {
        var all = new GCLoginPushBossHome { StarBoss = player.Kept<BossAttempts>().Watched };
        foreach (var boss in Tables.All<BossRow>()) all.AddBossHome(Record(player, boss));
        player.Send(all);
    }

    [On]
    void Show(Player player, CGGetBossHoemInfo wish) => TellAll(player);

    [On]
    void Renew(Player player, DayTurned deed)
    {
        var attempts = player.Kept<BossAttempts>();
        // Attempts are shared within a type, so one boss stands for all of its type; handling each
        // would renew the same count repeatedly.
        foreach (var boss in Tables.All<BossRow>().DistinctBy(boss => boss.Type))
        {
            // What was bought survives only as far as it is unused. With 3 a day, 2 bought and 2
            // spent, 1 is left: bought becomes 1, spent becomes -1, and the new day starts with 4.
            int bought = Math.Min(attempts.BoughtByType.GetValueOrDefault(boss.Type), AttemptsLeft(player, boss));
            (attempts.BoughtByType[boss.Type], attempts.SpentByType[boss.Type]) = (bought, -bought);
        }
        if (!player.IsArriving) TellAll(player);
    }

    /// <summary>Clients work out their red points only when they hear of the bosses.</summary>
    [On]
    void Offer(Player player, Levelled deed)
    {
        // Rising from 29 to 31 opens a boss with LevelMin 30; one with LevelMin 29 was open
        // before.
        bool opens = Tables.All<BossRow>().Any(boss => deed.From < boss.LevelMin && boss.LevelMin <= deed.To);
        if (opens && player is { IsResident: false, IsArriving: false }) Call.Then(() => TellAll(player));
    }

    [On]
    void Watch(Player player, CGStarBoss wish)
    {
        // An id of 0 ends the watch and needs no row.
        Require(wish.TemplateId == 0 || Tables.Get<BossRow>(wish.TemplateId).Watch, Refusal.NoClick);
        player.Kept<BossAttempts>().Watched = wish.TemplateId;
        player.Send(new GCStarBoss { Result = done, TemplateId = wish.TemplateId });
    }

    [On]
    void Buy(Player player, CGExchangeNum wish)
    {
        var boss = Tables.Get<BossRow>(wish.TemplateId);
        // Refused while the day's attempts are untouched. Bosses that take tickets are refused as
        // well, since 0 is not below 0.
        Require(boss.Item.Count > 0 && AttemptsLeft(player, boss) < boss.Attempts, Texts.Boss_AllAttempts);
        player.Trade(pay: boss.Item);
        // A purchase is booked twice: as one spent less, which raises what is left now, and as one
        // bought, which tells Renew what may outlast the day.
        Spend(player, boss, attempts: -1);
        var bought = player.Kept<BossAttempts>().BoughtByType;
        bought[boss.Type] = bought.GetValueOrDefault(boss.Type) + 1;
        player.Send(new GCExchangeNumResult { Result = done, TemplateId = boss.Id, Num = AttemptsLeft(player, boss) });
        Tell(player, boss);     // only this reaches the other bosses of its type
    }

    void Bury(Realm realm, BossRow boss)
    {
        // Stored before AwaitReturn is called, which reads the moment back from the store.
        long back = Store.Get<BossReturns>(realm.Id).ByBoss[boss.Id] = Clock.In(boss.RespawnSeconds);
        foreach (var player in World.RealOn(realm))
            player.Send(new GCBossFreshTime { TemplateId = boss.Id, FreshTime = back, Status = killed });
        AwaitReturn(realm, boss);
    }

    void AwaitReturn(Realm realm, BossRow boss) => Clock.At(BackAt(realm, boss), () =>
    {
        // If no field is open, nothing is spawned; the next OpenField finds the boss due.
        if (FieldOf(realm, boss) is { } field) Spawn(field, boss, field.Players);
        foreach (var player in World.RealOn(realm))
        {
            Tell(player, boss);
            if (player.Kept<BossAttempts>().Watched == boss.Id) player.Tip(Texts.Boss_IsBack);
        }
    });
}
