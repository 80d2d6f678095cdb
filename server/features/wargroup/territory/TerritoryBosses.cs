/*
 * Runs the robber hunt of a territory, from its opening until the evening ends. Begin counts the
 * resting robbers and sets the time at which those left are removed. Wake swaps a resting robber
 * for a fighting one, Suffer adds up the damage done to it, and its death leads through Count to
 * Pay for each player in the audience. The Hunt note on the place holds the common count, the
 * Wounds note on the boss the damage, and TerritoryDay the paid kills.
 */
namespace Server;

/// <summary>Robbers camp in the territory and fight whoever calls them out. A member's first few kills of a day are paid.</summary>
sealed class TerritoryBosses : Feature
{
    const int paidKills = 4100, bounty = 94602, fundsPerKill = 94603;       // settings
    const int resting = 15102, fighting = 15103, activity = 46;
    const float reach = 10, helpersWithin = 40;

    sealed class Hunt
    {
        public long Ends;
        public int Total, Killed;
    }

    sealed class Wounds
    {
        public Dictionary<Figure, long> By = [];
    }

    Territories Territories => Get<Territories>();

    [On]
    void Begin(Player player, OpenedTerritory deed)
    {
        var (place, hunt) = (deed.Place, deed.Place.Note<Hunt>());
        (hunt.Ends, hunt.Total) = (Clock.In(Territories.EveningSeconds), place.Npcs.Count(npc => npc.Row.Id == resting));
        Clock.At(hunt.Ends, () =>
        {
            foreach (var robber in place.Npcs.Where(npc => npc.Row.Id is resting or fighting)) robber.Remove();
        });
    }

    [On]
    void Welcome(Player player, EnteredInstance deed)
    {
        if (deed.Instance.Host == Territories && !player.IsResident) Tell(player, teamId: 0);
    }

    [On]
    void Wake(Player player, CGBattleBossActMsg wish)
    {
        var place = Need(Territories.Of(player), Refusal.Silent);
        // Wake removes the resting robber, so a second call for the same one no longer finds it
        // and is refused without a word.
        var robber = Need(place.Find(wish.NpcUid) as Npc, Refusal.Silent);      // another was first
        Require(robber.Row.Id == resting && player.IsPresent && player.DistanceTo(robber) <= reach, Texts.TooFarToGather);
        robber.Remove();
        var boss = new Npc(Server, Tables.Get<NpcRow>(fighting));
        Get<Musters>().Arm(boss, Situation.Robber, [player]);
        place.Add(boss, robber.Position, robber.Facing);
        Get<Minds>().Engage(boss, player);
        foreach (var helper in place.Near<Player>(boss.Position, helpersWithin)
            .Where(other => other is { IsResident: true, IsAlive: true }))
        {
            Get<Musters>().Arm(helper, Situation.RobberHunter, [player]);
            Get<Minds>().Engage(helper, boss);
        }
    }

    [On]
    static void Suffer(Npc boss, Hurt deed)
    {
        if (boss.Row.Id != fighting) return;
        var wounds = boss.Note<Wounds>().By;
        // Hurts add up under whoever is answerable: 300 and then 200 make 500, which Pay looks up
        // by player.
        wounds[deed.By.Answerable] = wounds.GetValueOrDefault(deed.By.Answerable) + deed.Amount;
    }

    [On]
    void Count(Npc boss, Died deed)
    {
        if (boss is not { Row.Id: fighting, Place: { } place }) return;
        place.Note<Hunt>().Killed++;
        foreach (var player in place.Audience) Call.Then(() => Pay(player, boss));
    }

    void Pay(Player player, Npc boss)
    {
        // Pay runs deferred, and Tell needs a place with a hunt, so whoever has left the territory
        // by now gets nothing.
        if (Territories.Of(player) is null) return;
        var day = Territories.DayOf(player);
        bool tookPart = player.DistanceTo(boss) <= helpersWithin;
        // Being within 40 of the boss is enough, even with no damage done. The ranking also counts
        // kills beyond the paid limit: were that 3, a fourth would count here but leave day.Kills
        // at 3.
        if (tookPart) RobberRanks.Count(player, boss.Note<Wounds>().By.GetValueOrDefault(player));
        if (tookPart && day.Kills < Tables.Setting<int>(paidKills) && Get<WarGroups>().Of(player) is { } group)
        {
            day.Kills++;
            Get<Mail>().GiveOrSend(player, Tables.Setting<Goods>(bounty));
            // This runs for each paid member, so three of them bring the group three times the sum
            // for one robber.
            Get<WarGroups>().AddFunds(group, Tables.Setting<int>(fundsPerKill));
            player.Did(new DidActivity(activity));
        }
        Tell(player, tookPart ? Get<Teams>().Of(player)?.Id ?? 0 : 0);
    }

    void Tell(Player player, long teamId)
    {
        var hunt = player.Place!.Note<Hunt>();
        player.Send(new GCPushWarGroupBossInfoMsg
        {
            TotalNum = hunt.Total, TotalKillNum = hunt.Killed, EndTime = hunt.Ends,
            PlayerKillNum = Territories.DayOf(player).Kills, TeamID = teamId,
        });
    }
}
