namespace Server;

/// <summary>
/// Two ranking lists of the hunts in the territories: who has helped to fell the most robbers, and who has hurt them most.
/// </summary>
sealed class RobberRanks : Feature
{
    const int byKills = 14, byDamage = 15;
    const int bestRivalsKills = 60, bestRivalsDamage = 900_000;

    sealed class RobbersHunted
    {
        public int Kills;
        public long Damage;
    }

    /// <summary>A robber has fallen while he was near.</summary>
    public static void Count(Player hunter, long damage)
    {
        var hunted = hunter.Kept<RobbersHunted>();
        hunted.Kills++;
        hunted.Damage += damage;
        Tell(hunter);
    }

    protected internal override void Start()
    {
        Get<Rankings>().Add(byKills,
            player => player.IsResident ? Rival(player, byKills, bestRivalsKills) : player.Kept<RobbersHunted>().Kills,
            (row, _, kills) => row.Param1 = (int)kills);
        Get<Rankings>().Add(byDamage,
            player => player.IsResident ? Rival(player, byDamage, bestRivalsDamage) : player.Kept<RobbersHunted>().Damage,
            (row, _, damage) => row.Param5 = damage);
    }

    /// <summary>For his own row, where the lists don't reach down to him.</summary>
    [Tells(Arrival.WarGroup)]
    static void Tell(Player player)
    {
        var hunted = player.Kept<RobbersHunted>();
        player.Send(new GCPushKillRank { KillNum = hunted.Kills, Damage = hunted.Damage });
    }

    long Rival(Player resident, int list, long best) => Get<WarGroups>().Of(resident) is null ? 0 : Rankings.Rival(resident, list, best);
}
