/*
 * Keeps at most one car for each merchant and moves it by the clock. Hitch builds the car from the
 * kept Cargo and starts Watch, which looks twice a second and has Drive decide whether the car
 * times out, waits or advances. Each point reached is stored in Cargo and announced as
 * CarAdvanced, and then Drive goes on to the next. Cross carries followers into another scene,
 * where CatchUp tells them of the leg again. Unhitch removes the car, which also ends its Watch.
 */
namespace Server;

/// <summary>A car has reached a point of its leg.</summary>
sealed record CarAdvanced(int Step) : Deed;

/// <summary>Drives each car along its leg, and takes those who follow it along into the next scene.</summary>
sealed class Cars : Feature
{
    const int tradersCamp = 6;
    const float secondsBetweenLooks = .5f;

    [Table("MonsterAttr")]
    sealed record BuildRow(Dictionary<Stat, long> BaseProto);

    sealed class Escort
    {
        /// <summary>
        /// Follows changes only at the client's wish; IsCarried marks a single move made by Cross
        /// and is cleared on arrival.
        /// </summary>
        public bool Follows, IsCarried;
    }

    /// <summary>By the id of the merchant.</summary>
    readonly Dictionary<long, Car> cars = [];

    public IEnumerable<Car> All => cars.Values;

    Caravans Caravans => Get<Caravans>();

    public Car? Of(Player owner) => cars.GetValueOrDefault(owner.Id);

    /// <summary>The car for which he has signed.</summary>
    public Car? Escorted(Player player) => cars.Count == 0 ? null : All.FirstOrDefault(car => car.Cargo.Company.Contains(player.Id));

    /// <summary>Puts his car on the road where his run has got to, unless it is there.</summary>
    public void Hitch(Player owner)
    {
        if (Of(owner) is { } running)
        {
            // A further leg keeps the car where it stands; only its gains change with the new
            // company.
            running.Sheet.Rework();
            return;
        }
        // A merchant whose row names no car gets that of the first row that does.
        int model = Caravans.RowOf(owner).NpcId is > 0 and var his ? his : Tables.All<TraderRow>().First(row => row.NpcId > 0).NpcId;
        var car = cars[owner.Id] = new Car(Server, owner, Tables.Get<NpcRow>(model));
        Call.Undo(() => cars.Remove(owner.Id));
        var (scene, at) = car.Leg.Point(car.Cargo.Step);
        // MaxHP comes out of this, so it must precede the line that sets HP.
        car.Sheet.Rework();
        // Damage outlasts a restart: with a MaxHP of 5000 and 1200 damage the car returns with
        // 3800, and with 1 at the least.
        car.Sheet[Stat.HP] = Math.Max(1, car.Sheet[Stat.MaxHP] - car.Cargo.Damage);
        Places.Get(owner.Realm, scene, owner.Place is { IsCopy: false } here ? here.Line : 1).Add(car, at);
        Watch(car);
    }

    public void Unhitch(Player owner)
    {
        // A load that hasn't set out has no car, and Unload calls this all the same.
        if (!cars.Remove(owner.Id, out var car)) return;
        Call.Undo(() => cars[owner.Id] = car);
        car.Remove();
    }

    protected internal override void Start() => Get<Sides>().Truces.Add(
        (attacker, target) => target is Car { Owner: var owner } && (attacker == owner || Get<Teams>().AreMates(attacker, owner)));

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Car car) return;
        sums.Add(Tables.Get<BuildRow>(car.Row.MonsterAttrId).BaseProto);
        sums.Add(Caravans.Times(Caravans.Terms.CarGains, car.Cargo.Company.Count));
        sums.Add(Stat.Level, car.Row.Level);
        sums.Set(Stat.Speed, car.Row.MoveSpeed);
        sums.Set(Stat.Camp, tradersCamp);
    }

    [On]
    static void Follow(Player player, CGFollowCar wish) => player.Note<Escort>().Follows = true;

    [On]
    static void StopFollowing(Player player, CGCancelFollowCar wish) => player.Note<Escort>().Follows = false;

    [On]
    void Locate(Player player, CGGetCarPos wish)
    {
        // Refuses also while the goods are loaded but the first leg hasn't begun, for there is no
        // car yet.
        var car = Need(Caravans.OwnerOf(player) is { } owner ? Of(owner) : null, Texts.RunBusiness_Not_RunBusiness);
        player.Send(new GCGetCarPos { Result = 1, CarId = car.Id, SceneId = car.Place!.Scene.Id, Vector3Info = car.Position.ToWire() });
    }

    [On]
    void CatchUp(Player player, Entered deed)
    {
        var escort = player.Note<Escort>();
        // Sent only after a move made by Cross, and only once he has entered, since clients take
        // up following again at it.
        if (escort.IsCarried && Caravans.OwnerOf(player) is { } owner) Caravans.TellLeg(player, owner);
        escort.IsCarried = false;
    }

    /// <summary>By the clock, not by the ticks of a place: a car goes on where nobody sees it.</summary>
    void Watch(Car car) => Clock.After(secondsBetweenLooks, () =>
    {
        // A removed car has no place, and with this the chain of looks ends.
        if (car.Place is null) return;
        Watch(car);
        Call.Then(() => Drive(car));
    });

    /// <summary>
    /// The deadline is tested first, so a car that waits at its station can still run out of time.
    /// One that has a goal is already walking, and one of the team who is still loading the car's
    /// scene holds it back.
    /// </summary>
    void Drive(Car car)
    {
        if (car.Place is not { } place) return;
        var company = Caravans.Mates(car.Owner).ToList();
        if (Clock.Now >= car.Cargo.Ends) TimeOut(car, company);
        else if (car.HasArrived || car.Goal is not null || Clock.Now < car.HaltsUntil) return;
        else if (!company.Exists(mate => mate.IsLoading && mate.Place == place)) Advance(car, company);
    }

    void Advance(Car car, List<Player> company)
    {
        int step = car.Cargo.Step + 1;
        var (scene, at) = car.Leg.Point(step);
        // Three ways to the next point: across scenes, on foot, or by a jump if no walk can be
        // started. Only the walk returns here, because it calls Reached itself on arrival.
        if (scene != car.Place!.Scene.Id) Cross(car, company, Places.Get(car.Place.Realm, scene, car.Place.Line), at);
        else if (car.WalkTo(at, arrived: Reached)) return;
        else car.JumpTo(at);
        Reached();

        void Reached()
        {
            // Stored before the deed is announced, so that listeners find the car at its new
            // point. Drive follows at once, or the car would pause at each point until the next
            // look.
            car.Cargo.Step = step;
            car.Did(new CarAdvanced(step));
            Drive(car);
        }
    }

    static void Cross(Car car, List<Player> company, Place next, Vector2 at)
    {
        // Gathered before the car moves, for afterwards its place is no longer theirs.
        var followers = company.FindAll(mate => mate.Note<Escort>().Follows && mate.IsPresent && mate.Place == car.Place);
        next.Add(car, at, car.Facing);
        foreach (var follower in followers)
        {
            // Set before Enter, as CatchUp reads it when he has entered.
            follower.Note<Escort>().IsCarried = true;
            follower.Enter(next, at - car.Facing, car.Facing);
        }
    }

    void TimeOut(Car car, List<Player> company)
    {
        // The company was listed before this, so all of them are still told even if the team ends
        // with the run.
        Caravans.Unload(car.Owner);
        foreach (var mate in company)
        {
            mate.Send(new GCRunBusinessTimeout());
            mate.Tip(Texts.Caravan_TooLate);
        }
    }
}
