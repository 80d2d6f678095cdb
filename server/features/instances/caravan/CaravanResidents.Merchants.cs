/*
 * Lets residents drive caravans in two ways. For a waiting raider, Tick calls Tempt, which hires a
 * lone merchant, packs his goods and sends him down a road, while Accompany keeps him by his car
 * until it arrives. For a team under a resident captain, Lead calls GiveOrders every few seconds,
 * which proposes contracts that Agreed turns into a start. Road and Orders hold only the timing of
 * all this.
 */
namespace Server;

/// <summary>Residents as merchants.</summary>
sealed partial class CaravanResidents
{
    const int secondsBetweenCaravans = 20, secondsBetweenOrders = 4, secondsToSign = 35, secondsOfRest = 45, secondsToLook = 2,
        kindsOfGoods = 3;
    const float besideCar = 2.5f, gathered = 15;

    sealed class Road
    {
        public long NextCaravan;
    }

    sealed class Orders
    {
        /// <summary>
        /// True while a timer of Lead is pending, so that repeated calls don't start a second
        /// chain.
        /// </summary>
        public bool AreGiven;
        public long NextContract;
    }

    protected internal override void Tick(Place place)
    {
        foreach (var player in place.Players)
            if (!player.IsResident && Camps.Raids(player) && player.IsPresent) Tempt(player, place);
    }

    /// <summary>One caravan at a time takes the road on which a raider waits.</summary>
    void Tempt(Player raider, Place place)
    {
        var road = place.Note<Road>();
        if (Clock.Now < road.NextCaravan) return;
        // Set before the checks below, so a try that comes to nothing also waits its 20 seconds,
        // and a second raider in the same tick changes nothing.
        road.NextCaravan = Clock.In(secondsBetweenCaravans);
        if (Get<Cars>().All.Any(car => car.Place == place)) return;
        // Goes on only if there is at least one road here.
        if (RoadsIn(place) is not [_, ..] legs) return;
        var leg = Dice.Pick(legs);
        if (Hire(raider, Camps.Merchant, place, leg.Point(0).At) is not { } merchant) return;
        Pack(merchant);
        Caravans.SetOut(merchant, leg);
        Accompany(merchant);
        foreach (var waiting in place.Players.Where(Camps.Raids)) waiting.Tip(Texts.Caravan_Sighted);
    }

    /// <summary>
    /// Only legs with rests serve as roads for raiders.
    /// </summary>
    List<LegRow> RoadsIn(Place place) => [.. Tables.All<LegRow>().Where(leg => leg.Rests is not [] && leg.SceneId == place.Scene.Id)];

    [On]
    static void ShowTheWay(Player player, RoseInIdentity deed)
    {
        // He has the raiders' identity but isn't raiding at the moment.
        if (Camps.IsRaider(player) && !Camps.Raids(player)) player.Tip(Texts.Caravan_RaidersMeet);
    }

    /// <summary>A moment later, for he may have changed to answer the call to the shrine.</summary>
    [On]
    void ShowTheWay(Player player, ChoseAttackMode deed)
    {
        if (deed.Mode != Camps.Raider) return;
        Clock.After(secondsToLook, () =>
        {
            // Checked only now, after the delay, and silent if he already stands in a place with a
            // road.
            if (player.Place is { IsCopy: false } place && RoadsIn(place) is []) player.Tip(Texts.Caravan_RaidersMeet);
        });
    }

    /// <summary>So that whoever hears of it late still finds it.</summary>
    [On]
    void Rest(Car car, CarAdvanced deed)
    {
        if (car.Leg.Rests.Contains(deed.Step)) Rest(car);
    }

    /// <summary>Nor does it leave him behind when he fights or has fallen.</summary>
    [On]
    void Rest(Player merchant, Hurt deed)
    {
        if (Get<Cars>().Of(merchant) is { } car) Rest(car);
    }

    void Rest(Car car)
    {
        // Only a lone resident's car halts; that of a player or a team drives on.
        if (!car.Owner.IsResident || Teams.Of(car.Owner) is not null) return;
        // Counted from now, so each further blow prolongs the halt to a full 45 seconds.
        car.HaltsUntil = Clock.In(secondsOfRest);
        car.Stop();
    }

    /// <summary>Keeps him beside his car, and sends a lone one home when it has arrived.</summary>
    void Accompany(Player merchant) => Clock.After(1, () =>
    {
        var (car, isAlone) = (Get<Cars>().Of(merchant), Teams.Of(merchant) is null);
        // A lone merchant is finished when his car has arrived. With a team the watch goes on past
        // arrival, since another leg may follow, and ends when the car is gone.
        if (car is { Place: { } place } && !(isAlone && car.HasArrived))
        {
            // Set up again before the return below, or a fight or a fall would end the watch for
            // good.
            Accompany(merchant);
            if (!merchant.IsAlive || Minds.FoeOf(merchant) is not null) return;
            if (merchant.Place != place) merchant.Enter(place, car.Position);
            else if (merchant.DistanceTo(car) > besideCar) merchant.WalkTo(car.Position, besideCar / 2);
        }
        else if (isAlone)
        {
            Caravans.Unload(merchant);
            Dismiss(merchant);
        }
    });

    /// <summary>A resident's run ends with the server that drove it.</summary>
    [On]
    static void Forget(Player player, LoggedIn deed)
    {
        if (player.IsResident) player.Kept<Cargo>().Empty();
    }

    void Pack(Player merchant)
    {
        // Each of the three kinds gets a third of the room: a capacity of 90 leaves 30, which
        // holds 7 of a good that takes 4. At least one is loaded and at most MaxNum, which must
        // not be below 1, or Clamp throws.
        int room = Caravans.RowOf(merchant).Capacity / kindsOfGoods;
        var goods = Caravans.OfferFor(merchant).TakeLast(kindsOfGoods);
        Caravans.Load(merchant, goods.Select(row => (row.Id, Math.Clamp(room / row.Space, 1, row.MaxNum))));
    }

    /// <summary>A resident captain makes one run after the other, for as long as a real player goes with him.</summary>
    void Lead(Team team)
    {
        var captain = team.Captain;
        if (captain.Note<Orders>().AreGiven) return;
        captain.Note<Orders>().AreGiven = true;
        Clock.After(secondsBetweenOrders, () =>
        {
            // Cleared before Lead is called again, which would otherwise return at once and break
            // the chain.
            captain.Note<Orders>().AreGiven = false;
            // The chain ends when no real player is left, the captain has changed or the team has
            // another target.
            if (!team.HasRealPlayer || team.Captain != captain || team.Target.Id != CaravanTarget) return;
            Lead(team);
            Call.Then(() => GiveOrders(team, captain));
        });
    }

    void GiveOrders(Team team, Player captain)
    {
        var first = Tables.Get<LegRow>(Caravans.Terms.FirstLeg);
        if (Get<Cars>().Of(captain) is { } car)
        {
            if (!car.HasArrived) return;
            // Under way, he waits for the car to arrive and then picks one of the next legs open
            // at his level, or ends the run if there is none.
            var open = Tables.Get<LegRow>(car.Leg.NextId).Choices.Where(id => Tables.Get<LegRow>(id).OpenLevel <= captain.Level).ToList();
            captain.Ask(open is [] ? new CGRunBusinessEnd() : Contract(Dice.Pick(open)));
            return;
        }
        if (Caravans.OwnerOf(captain) is null)
        {
            // A new run begins at the first leg's start, with goods packed before any contract is
            // proposed.
            captain.Enter(first.SceneId, first.Point(0).At);
            Pack(captain);
        }
        if (Clock.Now < captain.Note<Orders>().NextContract) return;
        var unready = team.Members.FindAll(mate => !Camps.Trades(mate));
        unready.ForEach(mate => mate.Tip(Texts.Caravan_YourMode, captain.Name));
        // As long as one member isn't in trading mode no contract is proposed, and the reminder is
        // repeated after 10 seconds at the earliest.
        if (unready is not []) captain.Note<Orders>().NextContract = Clock.In(secondsBetweenCaravans / 2);
        else if (team.Members.TrueForAll(mate => mate.DistanceTo(captain) < gathered))
        {
            // The team has 35 seconds to agree before he asks again.
            captain.Note<Orders>().NextContract = Clock.In(secondsToSign);
            captain.Ask(Contract(first.Id));
        }

        static CGMakeTeamConfirm Contract(int leg) => new() { Type = (int)VoteKind.RunBusiness, Param = leg };
    }

    [Habit]
    void Agreed(Player resident, GCAllComplete heard)
    {
        const int legField = 2;
        // Everyone in the team may hear of the vote, but only a resident who is its captain acts
        // on it.
        if (heard.Type != (int)VoteKind.RunBusiness || Teams.Of(resident)?.Captain != resident) return;
        // On later legs the car is there already and its watch still runs; a second one would
        // double it.
        if (Get<Cars>().Of(resident) is null) Accompany(resident);
        // The leg is the third field: "a|b|12" gives 12.
        resident.Ask(new CGRunBusinessStart { PathId = Columns.Read<int>(heard.Param.Split('|')[legField]) });
    }
}
