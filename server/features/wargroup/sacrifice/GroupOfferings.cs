/*
 * Turns offerings into funds and score for the group, and the score into boxes for its members.
 * Offer and Follow both end in Count, the one for a paying player and the other for residents a
 * few seconds later. OfferingDay holds how often a character has given and which boxes he has had,
 * and is cleared at the turn of the day.
 */
namespace Server;

/// <summary>Takes members' offerings, and opens the boxes that the day's score has reached. Residents follow a player's example.</summary>
sealed class GroupOfferings : Feature
{
    const int mostInDay = 2320;     // setting
    const int followers = 3, followSeconds = 3;

    [Table("Sacrifice")]
    sealed record OfferingRow(int Id, Goods Cost, [Column("awardBangGong")] int Merit, [Column("awardMoney")] int Funds, int Score);

    [Table("SacrificeBox")]
    sealed record BoxRow(int Id, int Score, Goods Reward);

    /// <summary>A character's, whichever group he is in.</summary>
    sealed class OfferingDay
    {
        public int Count;
        public List<int> Boxes = [];
    }

    WarGroups Groups => Get<WarGroups>();

    [On]
    void Offer(Player player, CGWarGroupSacrificeMsg wish)
    {
        var (group, row) = (Groups.Own(player), Tables.Get<OfferingRow>(wish.TempId));
        Require(DayOf(player.Id).Count < Tables.Setting<int>(mostInDay), Texts.WARGROUP_SACRIFICE_COUNT_ENOUGH);
        player.Trade(pay: row.Cost, get: Goods.Money(Stat.BangGong, row.Merit));
        Count(group, player.Id, row);
        player.Send(new GCWarGroupSacrificeResult { Result = 1, TempId = row.Id });
        // Only the id is kept for later, because the group may be gone by then; Follow looks it up
        // again.
        long id = group.Id;
        Clock.After(followSeconds, () => Follow(id));
    }

    [On]
    void Open(Player player, CGTakeSacrificeBoxMsg wish)
    {
        var (group, box, opened) = (Groups.Own(player), Tables.Get<BoxRow>(wish.Id), DayOf(player.Id).Boxes);
        Require(!opened.Contains(box.Id), Refusal.Silent);      // a double click asks twice
        Require(group.Score >= box.Score, Texts.Claim_NotReached);
        player.Trade(get: box.Reward);
        opened.Add(box.Id);
        player.Send(new GCTakeSacrificeBoxResult { Result = 1, Id = box.Id });
    }

    /// <summary>
    /// A player gets the boxes that he could have opened. Residents may give again: most are never in the world, where days begin.
    /// </summary>
    [On]
    void EndDay(Player player, GroupDayEnds deed)
    {
        var day = DayOf(player.Id);
        if (player.IsResident)
        {
            day.Count = 0;
            return;
        }
        // With a score of 120 and boxes at 50, 100 and 150, a player who has opened the first is
        // sent only the second.
        var waiting = Tables.All<BoxRow>().Where(box => deed.Score >= box.Score && !day.Boxes.Contains(box.Id)).ToList();
        // Marked as opened, so that another end of day before Renew does not send them twice.
        day.Boxes.AddRange(waiting.Select(box => box.Id));
        Get<Mail>().SendUnfetched(player, [.. waiting.SelectMany(box => box.Reward)]);
    }

    [On]
    void Renew(Player player, DayTurned deed)
    {
        if (Groups.Of(player) is { } group) Groups.Settle(group);       // while it is known which boxes he has opened
        var day = DayOf(player.Id);
        (day.Count, day.Boxes) = (0, []);
    }

    [On]
    void Tell(Player player, ToldOfWarGroup deed)
    {
        // The day belongs to the character and outlasts his group, but it is only told to somebody
        // who has one.
        if (deed.Group is null) return;
        deed.Push.SacrificeCount = DayOf(player.Id).Count;
        foreach (int box in DayOf(player.Id).Boxes) deed.Push.AddSacrificeBoxS(box);
    }

    void Follow(long groupId)
    {
        if (Groups.Find(groupId) is not { } group) return;
        Groups.Settle(group);
        var willing = group.Members.Where(member =>
            Store.Get<Role>(member.Id).IsResident && DayOf(member.Id).Count < Tables.Setting<int>(mostInDay));
        // False sorts before true, so residents now in the world come first, and among them those
        // who have given least. The order is fixed before the loop raises any count.
        var thoseAboutFirst = willing.OrderBy(member => World.Find(member.Id) is null).ThenBy(member => DayOf(member.Id).Count);
        foreach (var member in thoseAboutFirst.Take(followers))
        {
            member.Left = Clock.Now;
            // Residents pay nothing and earn no merit; only the group gains. Follow does not set
            // off another Follow, so one offering brings at most three more.
            Count(group, member.Id, Dice.Pick(Tables.All<OfferingRow>()));
        }
    }

    /// <summary>
    /// Checks no daily limit; both callers have done so before.
    /// </summary>
    void Count(WarGroup group, long giver, OfferingRow row)
    {
        DayOf(giver).Count++;
        Groups.LogOffering(group, Texts.GroupLogOffered, Store.Get<Role>(giver).Name, row.Funds);
        Groups.AddFunds(group, row.Funds, row.Score);
    }

    OfferingDay DayOf(long character) => Store.Get<OfferingDay>(character);
}
