namespace Server;

/// <summary>Residents in the caravan trade: they guard a player's car or waylay it, and drive their own for him to guard or rob.</summary>
sealed partial class CaravanResidents : Feature
{
    public const int CaravanTarget = 101, RaidTarget = 151;

    const int raidSeconds = 16;
    const float ambushDistance = 7, rallyRange = 20;

    Caravans Caravans => Get<Caravans>();
    Teams Teams => Get<Teams>();

    [On]
    void Enlist(Player player, JoinedTeam deed)
    {
        foreach (var resident in deed.Team.Members.Where(member => member.IsResident)) Arm(resident);
        SignOn(player);
    }

    /// <summary>His team may be older than this server.</summary>
    [On] void Return(Player player, LoggedIn deed) => SignOn(player);

    void SignOn(Player player)
    {
        if (Teams.Of(player) is { HasRealPlayer: true, Target.Id: CaravanTarget, Captain.IsResident: true } team) Lead(team);
    }

    /// <summary>Those who were in the team before it became a caravan's.</summary>
    [Habit] void Retarget(Player resident, GCUpdateTeam heard) => Arm(resident);

    /// <summary>Their captain has loaded, whatever they had set out for.</summary>
    [Habit] void Escort(Player resident, GCBuyCommodityOK heard) => Arm(resident);

    [On]
    void Discharge(Player player, LeftTeam deed)
    {
        if (player.IsResident && (Camps.Trades(player) || Camps.Raids(player))) LayDownArms(player);
    }

    [On]
    void Waylay(Car car, CarAdvanced deed)
    {
        if (!car.Leg.Ambushes.Contains(deed.Step) || Caravans.Mates(car.Owner).FirstOrDefault(mate => !mate.IsResident) is not { } victim)
            return;
        if (Hire(victim, Camps.Raider, car.Place!, car.Position + car.Facing * ambushDistance) is not { } raider) return;
        Get<Minds>().Engage(raider, car);
        Clock.After(raidSeconds, () => Dismiss(raider));
    }

    /// <summary>The residents on both sides join in.</summary>
    [On]
    void Rally(Car car, Hurt deed)
    {
        if (deed.By.Answerable is not Player raider) return;
        SetOn(Caravans.Mates(car.Owner), raider);
        SetOn(Caravans.Mates(raider), car);
    }

    void SetOn(IEnumerable<Player> side, Figure foe)
    {
        foreach (var mate in side)
            if (mate.IsResident && Minds.FoeOf(mate) is null && mate.DistanceTo(foe) < rallyRange) Get<Minds>().Engage(mate, foe);
    }

    void Arm(Player resident)
    {
        if (Teams.Of(resident) is not { } team) return;
        int target = Caravans.OwnerOf(resident) is null ? team.Target.Id : CaravanTarget;
        if (target is CaravanTarget or RaidTarget) Serve(resident, Tables.Get<TeamTargetRow>(target).Param);
    }

    /// <summary>He takes the last of these identities if he has none of them.</summary>
    void Serve(Player resident, params int[] camps)
    {
        if (!camps.Contains(resident.Kept<Identity>().Camp)) Get<Identities>().Assume(resident, camps[^1]);
        Get<AttackModes>().Put(resident, resident.Kept<Identity>().Camp);
    }

    void LayDownArms(Player resident) => Get<AttackModes>().Put(resident, Get<Duellists>().OwnMode(resident));

    /// <summary>
    /// Brings a foe: the free resident nearest to the player's level, first of that identity, and makes it a match for him. Nobody
    /// robs his own war group.
    /// </summary>
    Player? Hire(Player player, int camp, Place place, Vector2 at)
    {
        var group = Get<WarGroups>().Of(player);
        if (Get<TeamResidents>().Willing(player).Where(other => other.IsAlive && group?.Member(other.Id) is null)
            .MinBy(other => other.Kept<Identity>().Camp != camp) is not { } resident)
            return null;
        resident.IsBusy = true;
        Serve(resident, camp);
        resident.Enter(place, at);
        Get<Musters>().Arm(resident, Situation.CaravanFoe, [player]);
        return resident;
    }

    void Dismiss(Player resident)
    {
        resident.IsBusy = false;
        LayDownArms(resident);
        Get<Revivals>().Rise(resident, here: true);
        var row = Residents.RowOf(resident)!;
        var home = Places.Get(resident.Realm, row.Scene);
        resident.Enter(home, Get<Pastimes>().Goal(home, resident, row));
    }
}
