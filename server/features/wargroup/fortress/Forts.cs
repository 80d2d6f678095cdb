namespace Server;

/// <param name="FortMax">The most forts that a group holds when it signs up.</param>
/// <param name="Defenders">How many residents of the holder come, and <paramref name="Attackers"/> of each attacking group.</param>
/// <param name="HeldBy">The row of the residents' group that holds it at first, and <paramref name="Rivals"/> those that
/// always want it.</param>
[Table("FortWar")]
sealed record FortRow(
    int Id, int SceneId, int SignMoney, int SignLevel, [Column("signPopulation")] int SignMembers, int FortMax,
    [Column("defendNumber")] int Defenders, [Column("attNumber")] int Attackers, Goods WinReward, Goods LoseReward,
    int HeldBy, int[] Rivals);

/// <summary>Keeps who holds a realm's forts, and who has signed up to take them.</summary>
sealed class Forts : Feature
{
    const int signingUp = 27;       // a row of the calendar

    sealed class FortBook
    {
        public bool IsDealt;

        /// <summary>The group of each fort, and the fort of each group.</summary>
        public Dictionary<int, long> Holders = [];
        public Dictionary<long, int> SignUps = [];
    }

    WarGroups Groups => Get<WarGroups>();

    public WarGroup? HolderOf(Realm realm, int fort) => Groups.Find(Book(realm).Holders.GetValueOrDefault(fort));

    /// <summary>0 for none.</summary>
    public int GoalOf(Realm realm, WarGroup? group) => Book(realm).SignUps.GetValueOrDefault(group?.Id ?? 0);

    /// <summary>Residents never sign up, but lead the players among them to the fort that belongs to none of them.</summary>
    public bool AreLedTo(FortRow fort, WarGroup group) => fort.HeldBy == 0 && Groups.IsLedByResident(group);

    /// <summary>The residents' groups that storm it without signing up.</summary>
    public IEnumerable<WarGroup> RivalsFor(Realm realm, FortRow fort) =>
        fort.Rivals.Select(row => Get<ResidentGroups>().OfRow(realm, row)).OfType<WarGroup>()
            .Where(group => group != HolderOf(realm, fort.Id) && GoalOf(realm, group) != fort.Id);

    /// <summary>A siege is over: the sign-ups of those who fought are spent.</summary>
    public void Decide(Realm realm, int fort, WarGroup? taker, IEnumerable<long> fought)
    {
        if (taker is not null)
        {
            if (HolderOf(realm, fort) is { } loser) Groups.Chronicle(loser, Texts.GroupLogLostFort, taker.Name);
            Groups.Chronicle(taker, Texts.GroupLogTookFort);
            Book(realm).Holders[fort] = taker.Id;
            TellHolders(realm);
        }
        foreach (var group in fought.Select(Groups.Find).OfType<WarGroup>().Where(group => GoalOf(realm, group) == fort))
        {
            Book(realm).SignUps.Remove(group.Id);
            TellGoal(group);
        }
    }

    [On]
    void Deal(Player player, ResidentsWoke deed) => Call.Then(() =>
    {
        var book = Book(player.Realm);
        if (book.IsDealt) return;
        book.IsDealt = true;
        foreach (var fort in Tables.All<FortRow>())
            if (Get<ResidentGroups>().OfRow(player.Realm, fort.HeldBy) is { } group) book.Holders.TryAdd(fort.Id, group.Id);
    });

    /// <summary>The group's window names its forts, and never asks for them.</summary>
    [On]
    void Tell(Player player, ToldOfWarGroup deed)
    {
        const int notHisTask = -1;      // the calendar hides the sign-up from him
        deed.Push.FortWarSign = deed.Group is null || !Groups.May(deed.Group, player.Id, GroupRight.Fortress) ? notHisTask
            : GoalOf(player.Realm, deed.Group) != 0 ? 1 : 0;
        player.Send(Goal(player, deed.Group));
        if (deed.Group is not null) player.Send(Holders(player.Realm));
    }

    [On] void ShowHolders(Player player, CGGetFortWarMasterMsg wish) => player.Send(Holders(player.Realm));

    [On]
    void ShowGoal(Player player, CGGetSignUpInfoMsg wish) => player.Send(Goal(player, Groups.Of(player)));

    [On]
    void Show(Player player, CGGetFortWarInfoMsg wish)
    {
        var (realm, fort) = (player.Realm, Tables.Get<FortRow>(wish.FortWarId));
        var info = new GCFortWarInfoResult { FortWarId = fort.Id };
        if (HolderOf(realm, fort.Id) is { } holder) (info.MasterUid, info.MasterName) = (holder.Id, holder.Name);
        var own = Groups.Of(player);
        var signedUp = Groups.All(realm).Where(group => (group == own ? GoalFor(player, group) : GoalOf(realm, group)) == fort.Id).ToList();
        foreach (var rival in RivalsFor(realm, fort).Except(signedUp)) info.AddJoinWarGroup(Record(rival));
        signedUp.ForEach(group => info.AddSignUpWarGroup(Record(group)));
        player.Send(info);

        static SignUpWarGroup Record(WarGroup group) => new() { Uid = group.Id, ShowId = group.Number, Name = group.Name };
    }

    [On]
    void SignUp(Player player, CGFortWarSignUpMsg wish)
    {
        var (realm, group, fort) = (player.Realm, Groups.Own(player, GroupRight.Fortress), Tables.Get<FortRow>(wish.FortWarId));
        Get<Timetable>().RequireOpen(player, signingUp);
        Require(GoalOf(realm, group) != fort.Id, Refusal.Silent);       // another officer was first
        Require(GoalOf(realm, group) == 0, Texts.SignedUpElsewhere);
        Require(HolderOf(realm, fort.Id) != group && Book(realm).Holders.Values.Count(id => id == group.Id) <= fort.FortMax,
            Refusal.NoClick);
        Require(Groups.LevelOf(group) >= fort.SignLevel && group.Members.Count >= fort.SignMembers,
            Texts.GroupTooSmallForFort, fort.SignLevel, fort.SignMembers);
        Groups.AddFunds(group, -fort.SignMoney);
        Book(realm).SignUps[group.Id] = fort.Id;
        Groups.Chronicle(group, Texts.GroupLogSignedUp, player.Name);
        player.Send(new GCFortWarSignUpResult { Result = 1, FortWarId = fort.Id });
        TellGoal(group);
    }

    [On]
    void Withdraw(Player player, CGFortWarCancelSignUpMsg wish)
    {
        var group = Groups.Own(player, GroupRight.Fortress);
        Require(Book(player.Realm).SignUps.Remove(group.Id, out int fort), Texts.NotSignedUpForFort);
        Groups.Chronicle(group, Texts.GroupLogWithdrew, player.Name);
        player.Send(new GCFortWarCancelSignUpResult { Result = 1, FortWarId = fort });
        TellGoal(group);
    }

    [On]
    void GiveUp(Player player, CGFortWarDropMsg wish)
    {
        var group = Groups.Own(player, GroupRight.Fortress);
        Require(HolderOf(player.Realm, wish.FortWarId) == group, Refusal.Silent);
        Book(player.Realm).Holders.Remove(wish.FortWarId);
        Groups.Chronicle(group, Texts.GroupLogGaveFortUp, player.Name);
        player.Send(new GCFortWarDropResult { Result = 1, FortWarId = wish.FortWarId });
        TellHolders(player.Realm);
    }

    FortBook Book(Realm realm) => Store.Get<FortBook>(realm.Id);

    void TellGoal(WarGroup group)
    {
        foreach (var member in Groups.Listeners(group)) Groups.Tell(member);
    }

    void TellHolders(Realm realm)
    {
        foreach (var player in World.RealOn(realm)) player.Send(Holders(realm));
    }

    GCSignUpInfoResult Goal(Player player, WarGroup? group) => new() { FortWarId = GoalFor(player, group) };

    /// <summary>Who may sign his group up sees whether it is; a plain member, where he is led.</summary>
    int GoalFor(Player player, WarGroup? group)
    {
        int goal = GoalOf(player.Realm, group);
        if (goal != 0 || group is null || Groups.May(group, player.Id, GroupRight.Fortress)) return goal;
        return Tables.All<FortRow>().FirstOrDefault(fort => AreLedTo(fort, group) && HolderOf(player.Realm, fort.Id) != group)?.Id ?? 0;
    }

    GCFortWarMasterResult Holders(Realm realm)
    {
        var list = new GCFortWarMasterResult();
        foreach (int fort in Book(realm).Holders.Keys)
            if (HolderOf(realm, fort) is { } group)
                list.AddMasterInfo(new() { FortWarId = fort, WarGroupId = group.Id, WarGroupName = group.Name });
        return list;
    }
}
