namespace Server;

/// <summary>Keeps the realms' war groups: who is in which, what he may do there, their funds and their logs.</summary>
public sealed partial class WarGroups : Feature
{
    const int startingFunds = 94500;        // setting
    const int firstNumber = 1001, longestLog = 50;

    sealed class Register
    {
        public List<long> Ids = [];
        public int Founded;
    }

    /// <summary>In the order of their founding.</summary>
    public IEnumerable<WarGroup> All(Realm realm) => Store.Get<Register>(realm.Id).Ids.Select(Store.Get<WarGroup>);

    /// <summary>None for one that has ended.</summary>
    public WarGroup? Find(long id) => id > 0 && Store.Get<WarGroup>(id) is { Members.Count: > 0 } group ? group : null;

    public WarGroup? Of(Player player) => Find(player.Kept<Membership>().Group);

    /// <summary>His group, brought up to date. Refuses when he has none, or when his seat lacks the right.</summary>
    public WarGroup Own(Player player, GroupRight right = GroupRight.None)
    {
        var group = Need(Of(player), Texts.NoWarGroupYet);
        Settle(group);
        Require(right == GroupRight.None || May(group, player.Id, right), Texts.WARGROUP_NO_POWER);
        return group;
    }

    public bool May(WarGroup group, long id, GroupRight right) =>
        group.Member(id) is { } member && SeatOf(member).Rights.Contains((int)right);

    public SeatRow SeatOf(GroupMember member) => Tables.Get<SeatRow>(member.Seat);

    public BuildingRow Building(WarGroup group, BuildingKind kind) => Tables.Get<BuildingRow>(group.Buildings[kind].Row);

    public int LevelOf(WarGroup group) => Building(group, BuildingKind.Hall).Level;

    public bool IsFull(WarGroup group) => group.Members.Count >= Building(group, BuildingKind.Quarters).Gives;

    public bool IsLedByResident(WarGroup group) => Store.Get<Role>(group.LeaderId()).IsResident;

    /// <summary>The members who are in the world, residents too.</summary>
    public IEnumerable<Player> Present(WarGroup group) => World.Players.Where(player => group.Member(player.Id) is not null);

    /// <summary>What the bank can't hold is lost. A negative amount is paid, and refuses when the funds don't cover it.</summary>
    public void AddFunds(WarGroup group, int amount, int score = 0)
    {
        Require(group.Funds + (long)amount >= 0, Texts.WARGROUP_WARGOUPMONEY_NOT_ENOUGH);
        group.Funds = (int)Math.Min(group.Funds + (long)amount, Building(group, BuildingKind.Bank).Gives);
        group.Score += score;
        PushTotals(group);
        if (amount > 0) Get<ResidentGroups>().Lead(group);
    }

    /// <summary>Adds a row of the message table to the group's history.</summary>
    public void Chronicle(WarGroup group, int text, params object[] words)
    {
        var line = Write(Store.Get<GroupLogs>(group.Id).History, text, words);
        foreach (var member in Listeners(group)) member.Send(new GCPushWarGroupHistory { History = Record(line) });
    }

    /// <summary>The same for its log of offerings.</summary>
    public void LogOffering(WarGroup group, int text, params object[] words) =>
        Write(Store.Get<GroupLogs>(group.Id).Offerings, text, words);

    /// <summary>Asks nothing and takes nothing.</summary>
    public WarGroup Found(Player founder, string name, string notice = "", int flag = 1)
    {
        var register = Store.Get<Register>(founder.Realm.Id);
        long id = Store.NextId();
        register.Ids.Add(id);
        var group = Store.Get<WarGroup>(id);
        (group.Id, group.Realm, group.Number) = (id, founder.Realm.Id, firstNumber + register.Founded++);
        (group.Name, group.Notice, group.Flag) = (name, notice, flag);
        (group.Founder, group.Founded, group.Day) = (founder.Name, Clock.Now, Clock.Today);
        foreach (var row in Tables.All<BuildingRow>().Where(row => row.Level == 1)) group.Buildings[row.Kind] = new(row.Id);
        foreach (var row in Get<GroupSkills>().FirstRows) group.Skills[row.Slot] = row.Id;
        (group.Funds, group.SkillPoints) = (Tables.Setting<int>(startingFunds), Building(group, BuildingKind.School).Gives);
        Chronicle(group, Texts.GroupLogFounded, founder.Name, name);
        Seat(group, founder, WarGroup.LeaderSeat);
        return group;
    }

    [On]
    void Rename(Player founder, Renamed deed)
    {
        foreach (var group in All(founder.Realm)) if (group.Founder == deed.Before) group.Founder = founder.Name;
    }

    /// <summary>Takes somebody in who has no group, and withdraws his applications.</summary>
    public GroupMember Admit(WarGroup group, Player player)
    {
        Chronicle(group, Texts.GroupLogJoined, player.Name);
        var member = Seat(group, player, WarGroup.PlainSeat);
        player.Send(new GCPushJoinWarGroup { WarGroupName = group.Name });
        return member;
    }

    /// <summary>The last member takes the group with him.</summary>
    public void Release(WarGroup group, Player player)
    {
        EndDay(group, player);
        group.Members.RemoveAll(member => member.Id == player.Id);
        player.Kept<Membership>().Group = 0;
        ShowTitle(player);
        player.Did(new LeftWarGroup());
        Tell(player);
        if (group.Members.Count == 0) End(group);
    }

    /// <summary>
    /// Does what time has left undone: upkeep, buildings, a resident leader's plans, and the seats of deleted characters.
    /// </summary>
    public void Settle(WarGroup group)
    {
        Prune(group);
        if (group.Members.Count == 0) return;
        Get<GroupBuildings>().Finish(group);
        if (Clock.Today > group.Day) TurnDay(group);
        Get<ResidentGroups>().Lead(group);
    }

    protected internal override void Start()
    {
        Get<Sides>().Truces.Add(SparesFellow);
        Get<Chat>().Members[ChatChannel.Gang] = player => Of(player) is { } group ? Present(group) : [];
    }

    void TurnDay(WarGroup group)
    {
        int days = Clock.Today - group.Day;
        foreach (var member in group.Members.Select(member => Server.Players.Character(member.Id)).OfType<Player>())
            EndDay(group, member);
        long upkeep = (long)days * Building(group, BuildingKind.Hall).KeepCost;
        (group.Day, group.Score) = (Clock.Today, 0);
        AddFunds(group, -(int)Math.Min(upkeep, group.Funds));
    }

    static void EndDay(WarGroup group, Player member)
    {
        if (member.IsResident || Calendar.LastDayOf(member) >= group.Day) member.Did(new GroupDayEnds(group.Score));
    }

    static bool SparesFellow(Figure attacker, Figure target) =>
        attacker is Player one && target is Player other && one.Sheet[Stat.PKMode] == AttackModes.WarGroup
        && one.Kept<Membership>().Group is > 0 and var group && group == other.Kept<Membership>().Group;

    GroupMember Seat(WarGroup group, Player player, int seat)
    {
        foreach (var other in All(player.Realm)) other.Applicants.RemoveAll(applicant => applicant.Id == player.Id);
        var member = new GroupMember { Id = player.Id, Seat = seat, Joined = Clock.Now, Left = Clock.Now, Power = PowerOf(player) };
        group.Members.Add(member);
        player.Kept<Membership>().Group = group.Id;
        ShowTitle(player);
        player.Did(new JoinedWarGroup());
        Tell(player);
        return member;
    }

    /// <summary>His group finds him gone, and a leader's heir hears of it at once.</summary>
    [On]
    void Forget(Player player, Deleting deed)
    {
        long id = player.Kept<Membership>().Group;
        Call.Then(() =>
        {
            if (Find(id) is { } group) Settle(group);
        });
    }

    void Prune(WarGroup group)
    {
        group.Applicants.RemoveAll(applicant => IsDeleted(applicant.Id));
        if (group.Members.RemoveAll(member => IsDeleted(member.Id)) == 0 || group.LeaderId() != 0) return;
        if (group.Members.MinBy(member => (Store.Get<Role>(member.Id).IsResident, SeatOf(member).Rank, member.Joined)) is not { } heir)
        {
            End(group);
            return;
        }
        Get<GroupSeats>().Move(group, by: null, (heir, WarGroup.LeaderSeat));

        bool IsDeleted(long id) => Store.Get<Role>(id).Id == 0;
    }

    void End(WarGroup group)
    {
        Store.Get<Register>(group.Realm).Ids.Remove(group.Id);
        Store.Delete(group.Id);
    }

    GroupLogs.Line Write(List<GroupLogs.Line> log, int text, object[] words)
    {
        if (log.Count == longestLog) log.RemoveAt(0);
        log.Add(new(text, Clock.Now, [.. words.Select(word => $"{word}")]));
        return log[^1];
    }
}
