/*
 * Decides who signs for a leg and tells clients how the run stands. Draft writes the contract into
 * a vote and Go redeems it, both after RequireMayGo; SetOut then stores leg, company and guards in
 * the owner's kept Cargo, hitches the car and informs the team. Join, Leave and Resume keep
 * clients and Cargo in step when somebody joins, leaves or arrives. Stat gains are counted from
 * the stored company and guards, so sheets are reworked after these change.
 */
namespace Server;

/// <summary>The contract for a leg, and who belongs to the company.</summary>
sealed partial class Caravans
{
    /// <summary>Puts the car on a leg, with a fresh shield and the team as it is now.</summary>
    public void SetOut(Player owner, LegRow leg)
    {
        var cargo = owner.Kept<Cargo>();
        // Those who joined during the last leg and haven't signed yet. The list is made at once,
        // because the query reads Leg and Company, which are overwritten below. Before the first
        // leg it is empty.
        var newcomers = Mates(owner).Where(mate => cargo.Leg != 0 && !cargo.Company.Contains(mate.Id)).ToList();
        // The time runs from the first leg; later legs share the same deadline.
        if (cargo.Leg == 0) cargo.Ends = Clock.In(Terms.Seconds);
        (cargo.Leg, cargo.Step) = (leg.Id, 0);
        (cargo.Company, cargo.Guards) = ([.. Mates(owner).Select(mate => mate.Id)], GuardsOf(owner));
        cargo.Shield = ShieldWith(cargo.Guards.Count);
        cargo.Bales.ForEach(bale => bale.Leg = leg.Id);
        // Company must be stored by now, for the car's stats count it, and the car must exist
        // before Tell, which sends its id. On a later leg the same car stays and only its sheet is
        // reworked.
        Get<Cars>().Hitch(owner);
        newcomers.ForEach(Tell);
        foreach (var mate in Mates(owner))
        {
            // The guards' gains reach a mate through Escorted, so this needs both the car and the
            // new company.
            mate.Sheet.Rework();
            TellLeg(mate, owner);
        }
    }

    /// <summary>Clients take up following again at this.</summary>
    public void TellLeg(Player member, Player owner)
    {
        if (Get<Cars>().Of(owner) is not { Cargo: var cargo } car) return;
        member.Send(new GCRunBusinessStart { Result = yes, CarId = car.Id, PathId = cargo.Leg, Timeout = cargo.Ends, IsMember = yes });
        member.Send(new GCUpdateShield { Val = (int)cargo.Shield });
    }

    /// <summary>
    /// A gain of 50 taken 3 times gives 150. With 0 times there are no entries at all, rather than
    /// entries of 0.
    /// </summary>
    public static IEnumerable<KeyValuePair<Stat, long>> Times(Dictionary<Stat, long> gains, int times) =>
        times == 0 ? [] : gains.Select(gain => KeyValuePair.Create(gain.Key, gain.Value * times));

    /// <summary>
    /// Gives the guards' gains to whoever has signed for a car, once for each guard. A mate who
    /// joined after the signing isn't in the company and gets none until the next contract.
    /// </summary>
    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is Player player && Get<Cars>().Escorted(player) is { } car)
            sums.AddPassing(Times(Terms.GuardGains, car.Cargo.Guards.Count));
    }

    [On]
    void Draft(Player captain, VoteAsked vote)
    {
        if (vote.Kind != VoteKind.RunBusiness) return;
        var owner = RequireMayGo(captain, vote.Subject);
        var (company, guards) = (Mates(owner).ToList(), GuardsOf(owner));
        // Seven fields: car gains, profit, leg, guard ids, guard gains, shield and rate. They are
        // counted from the team as it is now, for Cargo still holds the last contract. With a
        // GuardRate of 5, two guards would make the last field 10.
        vote.Text =
            string.Join('|', Pairs(Terms.CarGains, company.Count), Profit(owner, vote.Subject), vote.Subject, string.Join(',', guards),
            Pairs(Terms.GuardGains, guards.Count), ShieldWith(guards.Count), Terms.GuardRate * guards.Count);

        // Clients show only the first contract, so nobody could answer a later one.
        vote.IsSettled = owner.Kept<Cargo>().Leg != 0;

        static string Pairs(Dictionary<Stat, long> gains, int times) =>
            string.Join(',', Times(gains, times).Select(gain => $"{(int)gain.Key}:{gain.Value}"));
    }

    /// <summary>
    /// Checks anew what Draft checked, as team, car or captain may have changed since the vote. Leg
    /// and company are replaced only after the vote is redeemed.
    /// </summary>
    [On]
    void Go(Player captain, CGRunBusinessStart wish)
    {
        var owner = RequireMayGo(captain, wish.PathId);
        Get<TeamVotes>().Redeem(captain, VoteKind.RunBusiness, wish.PathId);
        SetOut(owner, Tables.Get<LegRow>(wish.PathId));
    }

    [On]
    void Join(Player player, JoinedTeam deed)
    {
        const int member = 1, stranger = 3;
        if (deed.Team.Members.Find(mate => mate != player && mate.Kept<Cargo>().IsLoaded()) is not { } owner) return;
        // One team carries one load: OwnerOf takes the first loaded mate, so a newcomer gives up
        // his own if somebody else has goods.
        if (player.Kept<Cargo>().IsLoaded()) Unload(player);
        var cargo = owner.Kept<Cargo>();
        // Before the first leg the coming contract will include him; on the road he stays a
        // stranger until SetOut finds him among the newcomers.
        int status = cargo.Leg == 0 ? member : stranger;
        var list = new GCCheckCommodityList { Result = yes, CarryCapacityMax = RowOf(owner).Capacity, Status = status };
        cargo.Bales.ForEach(bale => list.AddCommodityInfoList(bale.Record()));
        player.Send(list);
    }

    /// <summary>The goods go back to the trader when their merchant leaves; anybody else only gives up his share.</summary>
    [On]
    void Leave(Player player, LeftTeam deed)
    {
        if (player.Kept<Cargo>().IsLoaded())
        {
            // Unload deals with the team that the player has now, so the one he has left is told,
            // reworked and released here.
            Unload(player);
            foreach (var mate in deed.Team.Members)
            {
                TellEnd(mate);
                mate.Tip(Texts.RunBusiness_Cancel);
                mate.Sheet.Rework();
            }
            Release(deed.Team);
        }
        else if (deed.Team.Members.Find(static mate => mate.Kept<Cargo>().IsLoaded()) is { } owner)
        {
            owner.Kept<Cargo>().Company.Remove(player.Id);
            // Reworked after his id is gone from the company, or he would keep the guards' gains.
            player.Sheet.Rework();
        }
        else return;
        TellEnd(player);
    }

    /// <summary>A merchant whose team has ended while he was away gets a new one, for clients drop the load of one who has none.</summary>
    [Tells(Arrival.Instances)]
    void Resume(Player player)
    {
        const float screenIsUp = 1;     // seconds
        // Ends is 0 until the first leg, so without the test of Leg a load that hasn't set out
        // would count as too late.
        if (player.Kept<Cargo>() is { Leg: not 0 } own && own.Ends <= Clock.Now) Unload(player);
        if (OwnerOf(player) is not { } owner)
        {
            if (Camps.Trades(player)) player.Send(new GCRunBusinessEnd { Result = yes });       // it may have ended while his line was cut
            return;
        }
        if (Teams.Of(player) is null && player.Place is { IsCopy: false }) Teams.Found(player, CaravanResidents.CaravanTarget);
        // The cars are held in memory only, the cargo is kept: after a restart the first of the
        // team to arrive brings the car back. This precedes Tell, which sends the car's id.
        if (owner.Kept<Cargo>().Leg != 0 && Get<Cars>().Of(owner) is null) Get<Cars>().Hitch(owner);
        Tell(player);
        // Tell has sent the full shield for the number of guards; this sends what is left of it.
        // The car is looked up again, since it may be gone after the wait.
        Clock.After(screenIsUp, () =>
        {
            if (Get<Cars>().Of(owner) is { } car) player.Send(new GCUpdateShield { Val = (int)car.Cargo.Shield });
        });
    }

    void Tell(Player player)
    {
        if (OwnerOf(player) is not { } owner || Camps.IsRaider(player)) return;
        var cargo = owner.Kept<Cargo>();
        int guards = cargo.Guards.Count;
        var car = new CarInfo
        {
            Id = Get<Cars>().Of(owner)?.Id ?? 0, MasterId = owner.Id, CarryCapacityMax = RowOf(owner).Capacity, Timeout = cargo.Ends,
            ShieldVal = ShieldWith(guards), BottomRate = Terms.GuardRate * guards,
        };
        cargo.Bales.ForEach(bale => car.AddCommodityInfoList(bale.Record()));
        cargo.Guards.ForEach(id => car.AddPlayerIds(id));
        foreach (var (stat, value) in Times(Terms.CarGains, cargo.Company.Count))
            car.AddAttrAddition(new() { Key = (int)stat, Value = value });
        foreach (var (stat, value) in Times(Terms.GuardGains, guards))
            car.AddAttrAdditionOther(new() { Key = (int)stat, Value = (int)value });
        // The same distinction as the status in Join: all are members until the first contract,
        // then only those who signed.
        bool isMember = cargo.Leg == 0 || cargo.Company.Contains(player.Id);
        player.Send(new GCInitCarInfo { Result = yes, CarInfo = car, IsMember = isMember ? yes : 0 });
    }

    /// <summary>Gives the owner of the goods.</summary>
    Player RequireMayGo(Player captain, int legId)
    {
        var owner = Need(OwnerOf(captain), Texts.RunBusiness_Not_RunBusiness);
        bool isFirst = owner.Kept<Cargo>().Leg == 0;
        if (isFirst)
        {
            Require(IsNear(captain, Tables.Get<LegRow>(Terms.FirstLeg).NpcId), Texts.Caravan_NotAtTrader);
            List<Player> idle = [.. Mates(captain).Where(mate => !Camps.Trades(mate))];
            // Arranged before the throw, so that each idle mate gets his own tip when the call is
            // refused. The captain hears of it from the refusal itself.
            foreach (var mate in idle.Where(mate => mate != captain))
                Call.IfRefused(Refusal.Tip(Texts.Caravan_YourMode, [captain.Name]), mate);
            if (idle is [var first, ..]) throw new Refusal(Texts.Caravan_WrongMode, first.Name);
        }
        // A run starts only with the first leg. After that StationOf refuses until car and captain
        // have arrived, and the leg must be among that station's choices.
        Require(isFirst ? legId == Terms.FirstLeg : StationOf(owner, captain).Choices.Contains(legId), Refusal.NoClick);
        Require(Tables.Get<LegRow>(legId).OpenLevel <= captain.Level, Texts.LevelTooLow, Tables.Get<LegRow>(legId).OpenLevel);
        return owner;
    }

    /// <summary>
    /// Goes by the mode of the moment. SetOut stores the result, so a later change of mode counts
    /// only from the next contract.
    /// </summary>
    List<long> GuardsOf(Player owner) => [.. Mates(owner).Where(mate => mate.Sheet[Stat.PKMode] == Camps.Guard).Select(mate => mate.Id)];

    /// <summary>
    /// With a Shield of 1000 and a GuardShield of 200, three guards make 1600.
    /// </summary>
    int ShieldWith(int guards) => Terms.Shield + Terms.GuardShield * guards;
}
