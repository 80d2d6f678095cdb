namespace Server;

/// <summary>
/// When fallen foes pay. Dungeons and towers count at their end: until one does, or the day turns, each foe there pays a character once.
/// What he fells again is paid when the run counts.
/// </summary>
sealed class Spoils : Feature
{
    /// <summary>How many of each kind have paid him in runs that didn't count.</summary>
    sealed class PaidFoes { public Dictionary<int, int> Counts = []; }

    sealed class Run
    {
        /// <summary>The foes that each player has helped to fell here.</summary>
        public readonly Dictionary<(long Player, int Kind), int> Felled = [];

        public readonly Dictionary<long, Goods> Owed = [];
    }

    /// <summary>The players whom one like this foe has paid before.</summary>
    sealed class PaidBefore { public readonly HashSet<long> Players = []; }

    /// <summary>Whether a foe pays him at once.</summary>
    public bool AreFor(Player player, Npc foe) => Get<DungeonRuns>().IsForHim(player, foe) && !HasPaid(player, foe);

    /// <summary>Counts a foe as it falls, before it pays anybody.</summary>
    public void Count(Npc foe, IEnumerable<Figure> fighters)
    {
        if (Instances.Of(foe.Place) is not { Host: Dungeons or Climbs }) return;
        var felled = foe.Place!.Note<Run>().Felled;
        foreach (var player in fighters.OfType<Player>().Where(player => !player.IsResident && AreFor(player, foe)))
        {
            int times = felled[(player.Id, foe.Row.Id)] = felled.GetValueOrDefault((player.Id, foe.Row.Id)) + 1;
            var paid = player.Kept<PaidFoes>().Counts;
            int before = paid.GetValueOrDefault(foe.Row.Id);
            if (times <= before) foe.Note<PaidBefore>().Players.Add(player.Id);
            else paid[foe.Row.Id] = before + 1;
        }
    }

    /// <summary>Pays him for a foe, at once or when the run counts.</summary>
    public void Pay(Player player, Npc foe, Goods goods)
    {
        if (!HasPaid(player, foe))
        {
            player.Trade(get: goods);
            return;
        }
        var owed = foe.Place!.Note<Run>().Owed;
        if (owed.TryAdd(player.Id, Goods.None)) player.Tip(Texts.Instance_PaidBefore);
        owed[player.Id] += goods;
    }

    /// <summary>The run counts for him. Gives what it still owes him, and all foes in it pay anew.</summary>
    public Goods Settle(Player player)
    {
        var run = player.Place!.Note<Run>();
        foreach (var (_, kind) in run.Felled.Keys.Where(felled => felled.Player == player.Id)) player.Kept<PaidFoes>().Counts.Remove(kind);
        return run.Owed.Remove(player.Id, out var owed) ? owed : Goods.None;
    }

    static bool HasPaid(Player player, Npc foe) => foe.Note<PaidBefore>().Players.Contains(player.Id);

    [On] static void Begin(Player player, DayTurned deed) => player.Kept<PaidFoes>().Counts.Clear();
}
