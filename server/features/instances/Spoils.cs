namespace Server;

/// <summary>
/// When fallen foes pay. Dungeons and towers count at their end: until one does, or the day turns, each foe there gives a character
/// experience only once. What he fells again gives it when the run counts.
/// </summary>
sealed class Spoils : Feature
{
    /// <summary>What he has got in runs that didn't count.</summary>
    sealed class Advance
    {
        /// <summary>How many foes of each kind have paid him.</summary>
        public Dictionary<int, int> Foes = [];

        /// <summary>Whose loot he has had.</summary>
        public HashSet<int> Bosses = [];
    }

    sealed class Run
    {
        /// <summary>The foes that each player has helped to fell here.</summary>
        public readonly Dictionary<(long Player, int Kind), int> Felled = [];

        public readonly Dictionary<long, Goods> Owed = [];
    }

    /// <summary>Pays him for a fallen foe, at once or when the run counts.</summary>
    public void Pay(Player player, Npc foe, Goods goods)
    {
        if (goods.Count == 0 || !IsToCount(foe.Place) || CountsAsNew(player, foe))
        {
            player.Trade(get: goods);
            return;
        }
        var owed = foe.Place!.Note<Run>().Owed;
        if (owed.TryAdd(player.Id, Goods.None)) player.Tip(Texts.Instance_PaidBefore);
        owed[player.Id] += goods;
    }

    /// <summary>Whether a foe's loot is for him. A boss's is part of the reward, and comes once for each run that counts.</summary>
    public bool AreFor(Player player, Npc foe) =>
        Get<DungeonRuns>().IsForHim(player, foe) && !player.Kept<Advance>().Bosses.Contains(foe.Row.Id);

    /// <summary>He gets a foe's loot.</summary>
    public void Take(Player player, Npc foe)
    {
        if (foe.IsBoss && IsToCount(foe.Place)) player.Kept<Advance>().Bosses.Add(foe.Row.Id);
    }

    /// <summary>The run counts for him. Gives what it still owes him, and all foes in it pay anew.</summary>
    public Goods Settle(Player player)
    {
        var (run, advance) = (player.Place!.Note<Run>(), player.Kept<Advance>());
        foreach (var (_, kind) in run.Felled.Keys.Where(felled => felled.Player == player.Id))
        {
            advance.Foes.Remove(kind);
            advance.Bosses.Remove(kind);
        }
        return run.Owed.Remove(player.Id, out var owed) ? owed.Merged() : Goods.None;
    }

    /// <summary>Counts one that he has felled. It is new to him if fewer of its kind have paid him before than he has felled here.</summary>
    static bool CountsAsNew(Player player, Npc foe)
    {
        var (felled, paid, kind) = (foe.Place!.Note<Run>().Felled, player.Kept<Advance>().Foes, foe.Row.Id);
        int times = felled[(player.Id, kind)] = felled.GetValueOrDefault((player.Id, kind)) + 1;
        bool isNew = times > paid.GetValueOrDefault(kind);
        if (isNew) paid[kind] = paid.GetValueOrDefault(kind) + 1;
        return isNew;
    }

    static bool IsToCount(Place? place) => Instances.Of(place) is { Host: Dungeons or Climbs };

    [On]
    static void Begin(Player player, DayTurned deed)
    {
        player.Kept<Advance>().Foes.Clear();
        player.Kept<Advance>().Bosses.Clear();
    }
}
