/*
 * Runs the second half of the shrine, from the warden's waking to its death. WakeWarden spawns it
 * and empties the damage counts; Tick then calls TellHealth, which sends health and ranking to the
 * place. Fighters turns the instance's damage counts into places and rewards, and both the ranking
 * and the final mail draw on it, so what is shown is what is paid.
 */
namespace Server;

/// <summary>The fight with the warden: its health, and who has hurt it most.</summary>
sealed partial class Shrines
{
    const int wardens = 95805;      // a setting
    const int secondsToStay = 30;

    /// <param name="Id">The last place that gets it.</param>
    [Table("ShrineReward")]
    sealed record RewardRow(int Id, Goods Reward);

    /// <summary>Per cent, and "0" only when it is dead.</summary>
    static string HealthOf(Npc warden) => $"{Math.Ceiling(100.0 * warden.Sheet[Stat.HP] / warden.Sheet[Stat.MaxHP])}";

    /// <summary>
    /// Needs visit.Level to be set, since the foe is chosen by it. Clearing the damage leaves out
    /// harm done during the contest.
    /// </summary>
    void WakeWarden(Place place)
    {
        var visit = place.Note<Visit>();
        visit.Warden = place.Spawn(Get<Armies>().FoeFor(visit.Level, wardens), Row.Middle, -Vector2.UnitY);
        Instances.Of(place)!.Damage.Clear();
    }

    void TellHealth(Place place)
    {
        var visit = place.Note<Visit>();
        // Health is kept as the text last sent, so a packet goes out only when the whole per cent
        // changes. It starts empty, which no health equals, so the first call sends.
        if (HealthOf(visit.Warden!) == visit.Health) return;
        visit.Health = HealthOf(visit.Warden!);
        place.Send(new GCShrineBossHp { Hp = visit.Health });
        place.Send(Ranking(place));
    }

    [On]
    void Win(Npc npc, Died deed)
    {
        // Died comes for other npcs too; only this place's own warden may end the fight.
        if (npc.Place is not { } place || Instances.Of(place, this) is null || npc != place.Note<Visit>().Warden) return;
        if (!Get<Instances>().Finish(place, secondsToStay)) return;
        // From here on Enter turns the realm's players away, and the isOver check given to the
        // timetable answers true.
        RoundOf(place.Realm).IsWardenDead = true;
        foreach (var player in place.Players) player.Tip(Texts.Shrine_Won, secondsToStay);
        // Residents are dropped after the ranking, so they still take up places: a player behind
        // one resident gets the reward for second place.
        foreach (var (player, _, reward) in Fighters(place).Where(fighter => !fighter.Player.IsResident))
        {
            Get<Mail>().GiveOrSend(player, rewardMail, reward);
            player.Did(new DidActivity(bossFight));
        }
        Timetable.End(place.Realm, bossFight);
        // Tick passes over an instance that is over, so the last health and ranking go out from
        // here.
        TellHealth(place);
    }

    /// <summary>Those who are still here, by the harm they have done.</summary>
    IEnumerable<(Player Player, long Damage, Goods Reward)> Fighters(Place place) => place.Players
        .Select(player => (Player: player, Damage: Instances.Of(place)!.Damage.GetValueOrDefault(player.Id)))
        .Where(fighter => fighter.Damage > 0).OrderByDescending(fighter => fighter.Damage)
        .Select((fighter, index) =>
            (fighter.Player, fighter.Damage, Tables.All<RewardRow>().FirstOrDefault(row => index < row.Id)?.Reward ?? []));

    GCPushShrineRank Ranking(Place place)
    {
        var push = new GCPushShrineRank();
        // The reward is that of the first row whose Id exceeds the index. With Ids 1, 3 and 10,
        // index 0 gets row 1, and indexes 1 and 2 get row 3; this needs the rows in rising order.
        foreach (var (player, damage, reward) in Fighters(place))
        {
            var who = Get<Rankings>().Row(player);
            var entry = new ShrineRank
            {
                PlayerID = player.Id, Name = player.Name, Damage = damage, GroupName = who.WarGroupName, Vip = who.VipLevel,
                TitleId = who.TitleId, Profession = who.Career, Identity = place.Note<Visit>().Identities[player.Id],
            };
            foreach (var good in reward) entry.AddReward(good.Record());
            push.AddShrineRank(entry);
        }
        return push;
    }
}
