/*
 * Builds the messages that show war groups to clients, and sends them unasked or in answer to
 * CGGetWarGroupInfoMsg. Tell gives one player his whole standing, on arrival, at the turn of a day
 * and when he joins or leaves, while PushTotals and ShowTitle pass on single changes. The records
 * are layered: Face is the short form, Estate adds buildings and limits, and Record adds members
 * and skills. Members who are away are described from stored documents and from what Remember
 * noted when they logged out.
 */
namespace Server;

/// <summary>What clients are told of war groups.</summary>
public sealed partial class WarGroups
{
    const int buildings = 3, history = 4, offerings = 6;        // what a client asks for

    [Tells(Arrival.WarGroup)]
    void Greet(Player player)
    {
        // Goes first, as it settles the group and so strikes deleted characters from the
        // applicants before he is called to them.
        Tell(player);
        CallToApplicants(player);
    }

    /// <summary>If some wait for his answer.</summary>
    public void CallToApplicants(Player player)
    {
        if (Listens(player) && Of(player) is { } group && May(group, player.Id, GroupRight.Accept)
            && group.Applicants.Exists(applicant => !Get<Friends>().Blocks(player, applicant.Id)))
            player.Send(new GCPushApplyJoinMsg());
    }

    /// <summary>How he stands in his group, or without one.</summary>
    public void Tell(Player player)
    {
        if (!Listens(player)) return;
        var group = Of(player);
        // Before the push is made, so that upkeep, finished buildings and a new leader are already
        // in what he is told.
        if (group is not null) Settle(group);
        var push = new GCPushWarGroupInfo { WarGroupId = group?.Id ?? 0, CanGetMoney = 0 };
        player.Did(new ToldOfWarGroup(group, push));
        player.Send(push);
        player.Send(TitleOf(player));       // he may have missed a change while his line was broken
        if (group is not null) player.Send(Totals(group));
    }

    public void PushTotals(WarGroup group)
    {
        // AddFunds and Finish come here from within Settle, so this sends the numbers as they
        // stand and settles nothing.
        foreach (var member in Listeners(group)) member.Send(Totals(group));
    }

    /// <summary>The members whose clients hear.</summary>
    public IEnumerable<Player> Listeners(WarGroup group) => Present(group).Where(Listens);

    /// <summary>Renews group and office over his head.</summary>
    public void ShowTitle(Player player)
    {
        if (player.Place is null) return;
        player.Show(TitleOf(player));
        // Sides holds a truce between members of one group, so a change of group can change whom
        // he may fight.
        if (!player.IsLoading) Get<Sides>().Retell(player);
    }

    public static int PowerOf(Player player) => (int)player.Sheet[Stat.Fighting];

    /// <summary>
    /// Level comes from the hall and the member limit from the quarters. Both must be in Buildings,
    /// as the lookup throws on a missing kind; Found enters the buildings of level 1.
    /// </summary>
    public WarGroupBase1 Face(WarGroup group) => new()
    {
        Uid = group.Id, ShowId = group.Number, Name = group.Name, Notice = group.Notice, Flag = group.Flag, Level = LevelOf(group),
        LeaderUid = group.LeaderId(), LeaderName = Store.Get<Role>(group.LeaderId()).Name, SacrificeScore = group.Score,
        MemberNum = group.Members.Count, MemberMaxNum = Building(group, BuildingKind.Quarters).Gives,
    };

    public MemberData Record(GroupMember member)
    {
        var (role, purse, present) = (Store.Get<Role>(member.Id), Store.Get<Purse>(member.Id), World.Find(member.Id));
        // The purse keeps its weekly merit while he is away. If he was last seen in an earlier
        // week with 300 in it, the list shows 0, while his other two sums stay as stored.
        int lastSeen = DateOnly.FromDateTime(Clock.WallAt(member.Left)).DayNumber;
        bool isOfThisWeek = present is not null || ServerClock.WeekOf(lastSeen) == Clock.Week;      // his own week turns when he is back
        return new()
        {
            PlayerGuid = member.Id, Name = role.Name, Level = role.Level, Career = role.Profession, Position = member.Seat,
            ContriNow = (int)purse[Stat.BangGong], ContriWeek = isOfThisWeek ? (int)purse[Stat.WeekBangGong] : 0,
            ContriAll = (int)purse[Stat.HistoryBangGong],
            JoinTime = member.Joined, ExitTime = present is null ? member.Left : 0, FightScore = PowerOf(member),
        };
    }

    /// <summary>Of all members together.</summary>
    public int PowerOf(WarGroup group) => int.CreateSaturating(group.Members.Sum(member => (long)PowerOf(member)));

    /// <summary>All but the logs.</summary>
    public WarGroupData Record(WarGroup group)
    {
        var record = Estate(group);
        foreach (var member in group.Members) record.AddMembers(Record(member));
        foreach (int row in group.Skills.Values) record.AddSkillIds(row);
        return record;
    }

    protected internal override void Describe(PBCharacterInfo record, Figure figure, Player viewer)
    {
        // Without a group the three fields are left as the caller set them.
        if (figure is Player player && Of(player) is { } group)
            (record.WarGroupUid, record.WarGroupName, record.WarGroupPos) = (group.Id, group.Name, group.Member(player.Id)!.Seat);
    }

    [On]
    void Show(Player player, CGGetWarGroupInfoMsg wish)
    {
        var group = Own(player);
        // The logs are a document of their own, read only when asked for, and then sent without
        // the rest. An unknown type gets everything but the logs.
        var record = wish.Type switch { history or offerings => new(), buildings => Estate(group), _ => Record(group) };
        if (wish.Type == history) Store.Get<GroupLogs>(group.Id).History.ForEach(line => record.AddHistorys(Record(line)));
        if (wish.Type == offerings) Store.Get<GroupLogs>(group.Id).Offerings.ForEach(line => record.AddSacrificeHistorys(Record(line)));
        player.Send(new GCGetWarGroupInfoResult { Type = wish.Type, WarGroup = record });
    }

    /// <summary>After this call, in which the other features begin their new day.</summary>
    [On]
    void Renew(Player player, DayTurned deed) => Call.Then(() => Tell(player));

    [On]
    void Remember(Player player, LoggedOut deed)
    {
        // Once he is out of the world his sheet can't be asked, so lists use the time and power
        // noted here.
        if (Of(player)?.Member(player.Id) is { } member) (member.Left, member.Power) = (Clock.Now, PowerOf(player));
    }

    /// <summary>On the way to his first scene his client has no player yet, and is told everything there.</summary>
    static bool Listens(Player player) => player is { Session: not null, Place: not null } and not { IsArriving: true, IsLoading: true };

    /// <summary>
    /// Live from the sheet for those in the world, else the figure that Seat or Remember stored
    /// last.
    /// </summary>
    int PowerOf(GroupMember member) => World.Find(member.Id) is { } present ? PowerOf(present) : member.Power;

    /// <summary>The buildings, and the limits that follow from them.</summary>
    WarGroupData Estate(WarGroup group)
    {
        var inside = new WarGroupBase2
        {
            FightScore = PowerOf(group), Money = group.Funds, MoneyMax = Building(group, BuildingKind.Bank).Gives,
            CreatorName = group.Founder, CreatTime = group.Founded, SkillPoint = group.SkillPoints, IsAutoCome = group.AcceptsAll ? 1 : 0,
        };
        var record = new WarGroupData { WarGroupBase1 = Face(group), WarGroupBase2 = inside };
        // SurplusTime carries the moment at which the work ends, not the time left, and 0 when
        // nothing is being built.
        foreach (var (kind, building) in group.Buildings)
            record.AddBuilds(
                new() { BuildId = building.Row, Level = Building(group, kind).Level, Type = (int)kind, SurplusTime = building.Ends });
        return record;
    }

    GCFreashPlayerAttr TitleOf(Player player)
    {
        // Starts from no group, since Describe fills these in only for a member; this is how a
        // title is cleared after he leaves.
        var record = new PBCharacterInfo { ObjId = player.Id, WarGroupUid = 0, WarGroupName = "", WarGroupPos = 0 };
        Describe(record, player, player);
        return new() { CharInfo = record };
    }

    static GCPushImportantData Totals(WarGroup group) =>
        new() { Money = group.Funds, SkillPoint = group.SkillPoints, SacrificeScore = group.Score };

    static HistoryData Record(GroupLogs.Line line)
    {
        // Text is a row of the message table and the words are its parameters, so their order
        // matters. They go out as stored, including tokens such as the one GroupBuildings puts
        // before a building's row.
        var record = new HistoryData { HistoryId = line.Text, Time = line.Time };
        foreach (string word in line.Words) record.AddParams(word);
        return record;
    }
}
