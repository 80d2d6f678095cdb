/*
 * Keeps one book per realm with an entry per character, and works out both rankings from it
 * whenever they are needed. Today is the way in: it has Settle pay out an earlier day's book, then
 * stamps the new date and enters the residents. Settle also runs when a player's day turns, so the
 * mails needn't wait until somebody fights or looks. GroupFights writes its results into the entry
 * that EntryOf hands out.
 */
namespace Server;

/// <summary>
/// Ranks players and war groups by the day's harm to the boss, with residents as rivals, and mails the rewards the day after.
/// </summary>
sealed class GroupFightRanks : Feature
{
    const int players = 1, groups = 2, longestList = 20, rivalsPerGroup = 2;
    const int playersMail = 15101, groupsMail = 15102;

    /// <param name="Rank">The first and the last.</param>
    [Table("GroupFightReward")]
    sealed record RewardRow(int Type, int[] Rank, Goods Reward);

    /// <summary>What one character has done today. It counts for the group in which he first fought.</summary>
    public sealed class Entry
    {
        public long Group, Damage, Best;
        public int Fights;
    }

    /// <summary>A realm's.</summary>
    sealed class ContestDay
    {
        public int Day;
        public Dictionary<long, Entry> Entries = [];
    }

    /// <summary>
    /// The caller gets the stored entry itself and changes it in place. TryAdd leaves an existing
    /// one alone, so a later change of group doesn't move his harm; 0 stands for no group.
    /// </summary>
    public Entry EntryOf(Player player, WarGroup? group)
    {
        var entries = Today(player.Realm).Entries;
        entries.TryAdd(player.Id, new() { Group = group?.Id ?? 0 });
        return entries[player.Id];
    }

    /// <summary>One of today's fights doesn't count. Yesterday's are over anyway.</summary>
    public void Forgive(Player player)
    {
        if (Today(player.Realm).Entries.GetValueOrDefault(player.Id) is { Fights: > 0 } entry) entry.Fights--;
    }

    [On]
    void Show(Player player, CGGetGroupFightRank wish)
    {
        Require(wish.Type is players or groups, Refusal.NoClick);
        var (day, group) = (Today(player.Realm), Get<WarGroups>().Of(player));
        var push = new GCPushGroupFightRank { Type = wish.Type };
        foreach (var rank in Ranking(day, wish.Type).Take(longestList)) push.AddFightRanks(rank);
        player.Send(push);
        player.Send(new GCPushSelfFightRank
        {
            SelfPersonRank = Own(players, player.Id, player.Name), SelfGroupRank = Own(groups, group?.Id ?? 0, group?.Name ?? ""),
        });

        // Searches the whole ranking, not just the 20 sent above, so somebody in place 35 still
        // learns his rank. Who isn't ranked gets a record with only id and name.
        FightRank Own(int type, long id, string name) =>
            Ranking(day, type).Find(rank => rank.Guid == id) ?? new() { Guid = id, Name = name };
    }

    [On]
    void Close(Player player, DayTurned deed)
    {
        if (!player.IsResident) Call.Then(() => Settle(player.Realm));
    }

    ContestDay Today(Realm realm)
    {
        // Has to come before the new date is set, because Settle does nothing once the book bears
        // today's.
        Settle(realm);
        var day = Store.Get<ContestDay>(realm.Id);
        if (day.Day == Clock.Today) return day;
        day.Day = Clock.Today;
        foreach (var group in Get<WarGroups>().All(realm).Where(Get<WarGroups>().IsLedByResident))
        {
            foreach (var role in group.Members.Select(member => Store.Get<Role>(member.Id)).Where(role => role.IsResident)
                .Take(rivalsPerGroup))
                day.Entries[role.Id] = new() { Group = group.Id, Damage = RivalsDamage(role.Level) };
        }
        return day;
    }

    /// <summary>From about half a fight's worth to about two.</summary>
    long RivalsDamage(int level) => Dice.Roll(level * level * 10, level * level * 40);

    /// <summary>
    /// Can run again without paying twice: the first run empties the book, and the next finds
    /// nobody in it.
    /// </summary>
    void Settle(Realm realm)
    {
        var day = Store.Get<ContestDay>(realm.Id);
        if (day.Day == Clock.Today) return;
        foreach (var (id, entry) in day.Entries)
        {
            if (Server.Players.Character(realm, id) is not { IsResident: false } player || entry.Damage == 0) continue;
            Reward(player, players, id, playersMail);
            Reward(player, groups, entry.Group, groupsMail);
        }
        day.Entries.Clear();

        void Reward(Player player, int type, long id, int mail)
        {
            // Who isn't ranked has 0, below any row that starts at 1. A row with Rank [4, 10]
            // covers places 4 to 10, and one with [1] just the first.
            int rank = Ranking(day, type).Find(other => other.Guid == id)?.Rank ?? 0;
            if (Tables.All<RewardRow>()
                .FirstOrDefault(row => row.Type == type && row.Rank[0] <= rank && rank <= row.Rank[^1]) is { } earned)
                Get<Mail>().Send(player, mail, earned.Reward, rank);
        }
    }

    /// <summary>
    /// Two members with 300 and 500 put their group at 800 with a Num of 2. The nameless drop out
    /// before places are numbered, so they leave no gap, and equal harm still gives two different
    /// places.
    /// </summary>
    List<FightRank> Ranking(ContestDay day, int type)
    {
        var ranks = day.Entries.Where(entry => entry.Value.Damage > 0).GroupBy(entry => type == groups ? entry.Value.Group : entry.Key)
            .Select(same => new FightRank
            {
                Guid = same.Key, Name = NameOf(same.Key), Num = same.Count(), Damage = same.Sum(entry => entry.Value.Damage),
            })
            .Where(rank => rank.Name != "").OrderByDescending(rank => rank.Damage).ToList();
        foreach (var (index, rank) in ranks.Index()) rank.Rank = index + 1;
        return ranks;

        string NameOf(long id) => type == groups ? Get<WarGroups>().Find(id)?.Name ?? "" : Store.Get<Role>(id).Name;
    }
}
