/*
 * Founds a realm's resident groups from the rows of ResidentGroup.xml and answers or sends
 * applicants by alarm. Populate has Found build each missing group, with MakeUp for members and
 * Age for a past, and keeps its id where OfRow looks it up. Applications to a group that a
 * resident leads pass through AnswerSoon; a player who leads gets applicants from Recruit, whose
 * alarm sets itself again. WarGroups calls Lead after income and on settling, and does the
 * admitting itself.
 */
namespace Server;

/// <summary>
/// Gives a realm war groups of residents, who take in whoever asks and make something of his gifts, and sends others to the groups that
/// players lead.
/// </summary>
sealed class ResidentGroups : Feature
{
    const int function = 204, answerSeconds = 4, firstCallSeconds = 8, nextCallSeconds = 90, perCall = 3, enoughMembers = 12;
    /// <summary>
    /// Milliseconds, and long so that products stay in 64 bits: 40 days are 3,456,000,000, more
    /// than an int holds.
    /// </summary>
    const long day = 24 * 60 * 60 * 1000;

    /// <param name="Level">Of all its buildings.</param>
    /// <param name="Members">Those that Resident.xml doesn't name are made up, and are never in the world.</param>
    [Table("ResidentGroup")]
    sealed record GroupRow(
        int Id, string Chinese, string English, string NoticeChinese, string NoticeEnglish, int Flag, int Level, int Members, bool Open);

    /// <summary>A realm's groups by their rows.</summary>
    sealed class Founded
    {
        /// <summary>
        /// From row to group id. The entry stays when a group ends, so Populate doesn't found it
        /// again and OfRow gets null from Find.
        /// </summary>
        public Dictionary<int, long> Ids = [];
    }

    sealed class Recruiting
    {
        /// <summary>
        /// The call still to come. Recruit cancels it before setting another, so that joining and
        /// logging in don't start two chains.
        /// </summary>
        public Alarm? Next;
    }

    static readonly int[] careers = [101, 102, 103, 105, 201, 202, 203, 205];

    static readonly (string Chinese, string English)[] pleas =
    [
        ("路过贵团，想讨一盏灯。", "Room for one more lamp?"), ("每天都在，能打能扛。", "Here every day, and tough."),
        ("一个人走得太久了。", "I have walked alone too long."),
    ];

    WarGroups Groups => Get<WarGroups>();

    /// <summary>The group of a row of ResidentGroup.xml; none on a realm without residents.</summary>
    public WarGroup? OfRow(Realm realm, int row) => Groups.Find(Store.Get<Founded>(realm.Id).Ids.GetValueOrDefault(row));

    /// <summary>A resident who leads builds and teaches what the group can pay, once a player is with it.</summary>
    public void Lead(WarGroup group)
    {
        if (!Groups.IsLedByResident(group) || group.Members.TrueForAll(member => Store.Get<Role>(member.Id).IsResident)) return;
        // Costs go through AddFunds as negative amounts, which don't lead back here.
        var before = (group.Funds, group.SkillPoints);
        string leader = Store.Get<Role>(group.LeaderId()).Name;
        Get<GroupBuildings>().RaiseAll(group, leader);
        Get<GroupSkills>().TeachAll(group, leader);
        if ((group.Funds, group.SkillPoints) != before) group.Member(group.LeaderId())!.Left = Clock.Now;
    }

    [On]
    void Populate(Player player, ResidentsWoke deed)
    {
        var ids = Store.Get<Founded>(player.Realm.Id).Ids;
        var missing = Tables.All<GroupRow>().Where(row => !ids.ContainsKey(row.Id)).ToList();
        if (missing.Count == 0) return;
        var dice = new Dice(player.Realm.Id);       // its own, so that founding changes nobody's luck
        var taken = Server.Players.RolesOn(player.Realm).Select(role => role.Name).ToHashSet(StringComparer.OrdinalIgnoreCase);
        foreach (var row in missing) ids[row.Id] = Found(player.Realm, row, dice, taken).Id;
    }

    [On]
    void Consider(Player player, AppliedToWarGroup deed) => AnswerSoon(player.Realm, deed.Group, player.Id);

    [On]
    void Resume(Player player, LoggedIn deed)
    {
        if (player.IsResident) return;
        // Recruit itself checks whether he leads. Without a group he may have applications open,
        // so each group is tried and AnswerSoon drops those where he isn't waiting.
        if (Groups.Of(player) is not null) Recruit(player, nextCallSeconds);
        else foreach (var group in Groups.All(player.Realm)) AnswerSoon(player.Realm, group, player.Id);
    }

    [On]
    void Welcome(Player player, JoinedWarGroup deed) => Recruit(player, firstCallSeconds);

    void AnswerSoon(Realm realm, WarGroup asked, long applicant)
    {
        // The alarm keeps only the id and checks all afresh: meanwhile the group may have ended or
        // filled up, or another may have admitted him, which strikes him from the lists of all
        // groups in the realm.
        long id = asked.Id;
        if (!Waits(asked) || !Groups.IsLedByResident(asked)) return;
        Clock.After(answerSeconds, () =>
        {
            if (Groups.Find(id) is { } group && Waits(group) && !Groups.IsFull(group)
                && Server.Players.Character(realm, applicant) is { } player)
            {
                Groups.Admit(group, player);
                group.Member(group.LeaderId())!.Left = Clock.Now;
            }
        });

        bool Waits(WarGroup group) => group.Applicants.Exists(waiting => waiting.Id == applicant);
    }

    void Recruit(Player leader, int seconds)
    {
        if (leader.IsResident || !Server.Settings.Residents || Groups.Of(leader)?.LeaderId() != leader.Id) return;
        var recruiting = leader.Note<Recruiting>();
        recruiting.Next?.Cancel();
        recruiting.Next = Clock.After(seconds, () =>
        {
            // The chain ends once this object is no longer the one in the world or the group has
            // twelve members; a login starts it anew. While applicants wait nobody is sent, but
            // the next call is still set.
            if (World.Find(leader.Id) != leader || Groups.Of(leader) is not { Members.Count: < enoughMembers } group) return;
            if (group.Applicants.Count == 0) SendApplicants(leader.Realm, group);
            Recruit(leader, nextCallSeconds);
        });
    }

    void SendApplicants(Realm realm, WarGroup group)
    {
        var free = World.On(realm)
            .Where(other => Residents.RowOf(other) is not null && Groups.Of(other) is null && Get<Functions>().IsOpen(other, function));
        foreach (var (resident, plea) in free.OrderBy(_ => Dice.Between(0, 1)).Take(perCall).Zip(pleas))
        {
            var wish = new CGApplyJoinMsg { ApplyMessage = Words.Say(plea.Chinese, plea.English) };
            wish.AddWarGroupId(group.Id);
            resident.Ask(wish);
        }
    }

    WarGroup Found(Realm realm, GroupRow row, Dice dice, HashSet<string> taken)
    {
        // The highest level stands first and so becomes leader. Made-up people only fill the gap;
        // if more residents name this row than it asks for, all get in.
        var people = World.On(realm).Where(other => Residents.RowOf(other)?.WarGroup == row.Id && Groups.Of(other) is null)
            .OrderByDescending(other => other.Level).ToList();
        while (people.Count < row.Members) people.Add(MakeUp(realm, row, dice, taken));
        var group = Groups.Found(people[0], Words.Say(row.Chinese, row.English), Words.Say(row.NoticeChinese, row.NoticeEnglish), row.Flag);
        foreach (var person in people.Skip(1)) Groups.Admit(group, person);
        Age(group, row, dice);
        // Seats go out in table order and the founder's is overwritten too, so the first row must
        // be the leader's. Of 9 members 4 get one and 5 stay plain.
        foreach (var (member, seat) in group.Members.Take(row.Members / 2).Zip(Tables.All<SeatRow>())) member.Seat = seat.Id;
        people.ForEach(Groups.ShowTitle);
        return group;
    }

    /// <summary>Makes it look as if it had stood for months.</summary>
    void Age(WarGroup group, GroupRow row, Dice dice)
    {
        const int daysPerLevel = 40, longestAbsence = 10;
        int days = row.Level * daysPerLevel;
        (group.AcceptsAll, group.Founded) = (row.Open, Clock.Now - days * day);
        // Comes before the funds, which are half of what the bank holds at its new level.
        foreach (var building in Tables.All<BuildingRow>().Where(building => building.Level == row.Level))
            group.Buildings[building.Kind] = new(building.Id);
        (group.Funds, group.SkillPoints) = (Groups.Building(group, BuildingKind.Bank).Gives / 2, 0);
        foreach (var skill in Tables.All<GroupSkillRow>().Where(skill => skill.Level == 2 * row.Level - 1))
            group.Skills[skill.Slot] = skill.Id;

        // Found wrote the founder's line and Admit one for each of the others, so line and member
        // share an index while the group is no larger than the 50 lines a log keeps.
        var log = Store.Get<GroupLogs>(group.Id).History;       // a line for each member, in their order
        foreach (var (place, member) in group.Members.Index())
        {
            // Spreads the joinings evenly: at level 1 with 10 members the first joins on day 0,
            // the sixth on day 15 and the last on day 27 of 40. All lie over ten days back, so
            // nobody was last seen before he joined.
            member.Joined = group.Founded + (days - longestAbsence) * day * place / group.Members.Count;
            member.Left = Clock.Now - (long)(dice.Between(.01f, longestAbsence) * day);
            log[place] = log[place] with { Time = member.Joined };
        }
    }

    /// <summary>Only as much of a character as lists show.</summary>
    Player MakeUp(Realm realm, GroupRow row, Dice dice, HashSet<string> taken)
    {
        const int leastLevel = 20, levelsPerGroupLevel = 12, women = 200;
        int career = dice.Pick(careers);
        // Add is false for a name in use, so First finds a free one and reserves it in the same
        // step.
        string name = (career > women ? Names.Women(dice, int.MaxValue) : Names.Men(dice, int.MaxValue))
            .Select(one => Words.Say(one.Chinese, one.English)).First(taken.Add);
        var person = Server.Players.Create(realm, name, career, resident: true);
        int level = person.Role.Level = dice.Roll(leastLevel, leastLevel + row.Level * levelsPerGroupLevel);
        var merit = person.Kept<Purse>().Amounts;
        // Each sum contains the one before. At level 30 that is at most 300 for the week, 600 now
        // and 3,600 in all.
        merit[Stat.WeekBangGong] = dice.Roll(0, 10 * level);
        merit[Stat.BangGong] = merit[Stat.WeekBangGong] + dice.Roll(0, 10 * level);
        merit[Stat.HistoryBangGong] = merit[Stat.BangGong] + dice.Roll(0, 100 * level);
        // Must precede seating, when Fighting is copied from the sheet into the member's Power.
        person.Sheet.Rework();
        return person;
    }
}
