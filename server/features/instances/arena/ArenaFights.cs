namespace Server;

/// <summary>Plays a fight of one against one. Who falls or leaves has lost; when the time is up, who has less of his health.</summary>
sealed class ArenaFights : Feature
{
    const int scene = 95703, fightSeconds = 95704;      // settings
    const int done = 1;
    const int firstCamp = 21, secondCamp = 22;

    /// <summary>Clients count so many seconds down before the fight.</summary>
    const int secondsToPrepare = 6;

    const int secondsToLoad = 60, secondsToLeave = 15;

    /// <summary>Metres between the two at the start.</summary>
    const float apart = 5;

    sealed class Bout
    {
        public Player[] Pair = [];

        /// <summary>0 until both have loaded the hall.</summary>
        public long PreparesAt, BeginsAt, EndsAt;

        public bool IsOn;

        public Player Against(Player player) => Pair[0].Id == player.Id ? Pair[1] : Pair[0];
    }

    public void Begin(Player one, Player other)
    {
        var place = Get<Instances>().Open(this, id: 0, one.Realm, Tables.Setting<int>(scene), secondsToLoad + secondsToLeave);
        place.Note<Bout>().Pair = [one, other];
        var (start, facing) = (place.Scene.Start, place.Scene.StartFacing);
        Admit(one, other, start, facing);
        Admit(other, one, start + facing * apart, -facing);
        if (other.IsResident) Get<Musters>().Arm(other, Situation.RingRival, [one], Get<ArenaRecords>().FoesOf(one));
        Clock.After(secondsToLoad, () =>
        {
            if (place.Note<Bout>().BeginsAt == 0 && Missing(place) is { } missing) Decide(place, loser: missing);
        });

        void Admit(Player player, Player opponent, Vector2 at, Vector2 looking)
        {
            player.Kept<ArenaRecord>().Used++;
            Get<Stakes>().Note(player, this);
            player.Send(new GCEnterArenaResult { Result = done, Count = Get<ArenaRecords>().FightsLeft(player), Guid = opponent.Id });
            Musters.Bring(player, place, at, looking);
        }
    }

    /// <summary>Clients colour names and rings by it. None outside the arena.</summary>
    public int? CampOf(Player player) =>
        Instances.Of(player.Place, this) is null ? null : player.Place!.Note<Bout>().Pair[0].Id == player.Id ? firstCamp : secondCamp;

    protected internal override void Start() => Get<Sides>().Contests.Add((attacker, target) =>
        Instances.Of(attacker.Place, this) is null ? null : attacker != target && attacker.Place!.Note<Bout>().IsOn);

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is Player && Instances.Of(figure.Place, this) is not null)
            sums.AddPercent(Stat.MaxHP, Tables.Setting<double>(Armies.ContestHealth));
    }

    protected internal override void Tick(Place place)
    {
        if (Instances.Of(place, this) is not { IsOver: false } || place.Note<Bout>() is not { BeginsAt: > 0 } bout) return;
        if (Clock.Now >= bout.EndsAt) Decide(place, loser: bout.Pair.MinBy(one => (double)one.Sheet[Stat.HP] / one.Sheet[Stat.MaxHP])!);
        else if (!bout.IsOn && Clock.Now >= bout.BeginsAt) Switch(place, on: true);
        else if (bout.IsOn)
            foreach (var resident in place.Players.Where(player => player.IsResident))
                Get<Minds>().Engage(resident, bout.Against(resident));
    }

    [On]
    void Arrive(Player player, EnteredInstance deed)
    {
        if (deed.Instance.Host != this) return;
        var (place, bout) = (deed.Place, deed.Place.Note<Bout>());
        if (deed.Instance.IsOver) Call.Then(() => Leave(player, new()));        // he has missed the result
        if (deed.Instance.IsOver || Missing(place) is not null) return;
        if (bout.BeginsAt == 0)
        {
            int seconds = secondsToPrepare + Tables.Setting<int>(fightSeconds);
            (bout.PreparesAt, bout.BeginsAt, bout.EndsAt) = (Clock.Now, Clock.In(secondsToPrepare), Clock.In(seconds));
            Places.CloseIn(place, seconds + secondsToLeave);
        }
        place.Send(new GCPushArenaTimeInfo { InitTime = bout.PreparesAt, EndTime = bout.EndsAt });
    }

    [On]
    void GiveBack(Player player, StakeReturned deed)
    {
        if (deed.By == this) player.Kept<ArenaRecord>().Used--;
    }

    [On]
    void Fall(Player player, Died deed)
    {
        if (Instances.Of(player.Place, this) is not null) Decide(player.Place!, loser: player);
    }

    [On]
    void Leave(Player player, CGLeaveArena wish) => Instances.Leave(player, this);

    [On]
    void SeeOff(Player player, LeftInstance deed)
    {
        if (deed.Instance.Host != this) return;
        Decide(deed.Place, loser: player);
        player.Send(new GCLeaveArenaResult { Result = done });
    }

    /// <summary>Who hasn't come into the hall, or not come back to it.</summary>
    static Player? Missing(Place place) => Array.Find(place.Note<Bout>().Pair, one => one.Place != place || one.IsLoading);

    void Decide(Place place, Player loser)
    {
        if (!Get<Instances>().Finish(place, secondsToLeave)) return;
        Switch(place, on: false);
        place.Send(new GCPushArenaTimeInfo { DestoryTime = place.Deadline });
        var winner = place.Note<Bout>().Against(loser);
        foreach (var (player, opponent) in new[] { (winner, loser), (loser, winner) })
        {
            if (player.IsResident) continue;
            Get<Stakes>().Settle(player, this);
            Get<ArenaRecords>().Book(player, opponent, won: player == winner, shows: player.Place == place);
        }
    }

    void Switch(Place place, bool on)
    {
        place.Note<Bout>().IsOn = on;
        foreach (var player in place.Players)
        {
            Get<Sides>().Retell(player);
            if (on) player.Tip(Texts.Arena_Begins);
        }
    }
}
