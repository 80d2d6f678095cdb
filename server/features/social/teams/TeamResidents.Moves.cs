namespace Server;

/// <summary>How residents walk with a team: in file behind the captain, or ahead of it to the hunt.</summary>
sealed partial class TeamResidents
{
    const float secondsBetweenSteps = .5f, spacing = 1.6f, lostBeyond = 40, fightsWithin = 12, waitsBeyond = 14, gateRange = 10;
    const float crowdedWithin = .5f;

    sealed class March
    {
        public long NextStep;
        public bool HasSetOut;
    }

    protected internal override void Tick(Place place)
    {
        foreach (var resident in place.Players)
        {
            if (!resident.IsResident || Teams.Of(resident) is not { HasRealPlayer: true } team) continue;
            var march = resident.Note<March>();
            if (Clock.Now < march.NextStep || !resident.IsAlive) continue;
            march.NextStep = Clock.In(secondsBetweenSteps);
            SetBusy(resident, true);
            if (Minds.FoeOf(resident) is not null || resident.Sheet[Stat.CanMove] == 0) continue;
            if (team.Captain == resident && team.Target.Id == CaravanResidents.CaravanTarget) continue;     // it goes with its car
            if (team.Captain == resident) Lead(team, place, march);
            else if (team.Captain.Place == place) KeepUp(team, resident);
        }
    }

    /// <summary>Whoever strikes or is struck, the residents who follow join in.</summary>
    [On]
    void Assist(Npc victim, Hurt deed) => Rally(deed.By as Player, victim);

    [On]
    void Defend(Player victim, Hurt deed) => Rally(victim, deed.By as Npc);

    void Rally(Player? fighter, Npc? foe)
    {
        if (fighter is null || foe is not { IsAlive: true } || Teams.Of(fighter) is not { } team) return;
        foreach (var mate in team.Followers)
            if (mate.IsResident && Minds.FoeOf(mate) is null && mate.DistanceTo(fighter) < waitsBeyond) Get<Minds>().Engage(mate, foe);
    }

    /// <summary>While it is busy, one who strolls runs, and one who rides is on foot.</summary>
    void SetBusy(Player resident, bool busy)
    {
        if (resident.IsBusy == busy) return;
        resident.IsBusy = busy;
        resident.Stop();
        resident.Sheet.Rework();
        resident.Show(new GCFreashPlayerAttr { CharInfo = new() { ObjId = resident.Id, MountID = Get<Residents>().MountOf(resident) } });
    }

    static void KeepUp(Team team, Player resident)
    {
        int rank = team.Members.IndexOf(resident);
        float distance = resident.DistanceTo(team.Captain), wanted = spacing * rank;
        if (distance > lostBeyond) resident.JumpTo(team.Captain.Position);
        else if (distance > wanted + 1) resident.WalkTo(team.Captain.Position, wanted);
        else if (distance < crowdedWithin && !resident.IsMoving) StepAside(resident, MathF.Tau * rank / Team.MostMembers);
    }

    /// <summary>A team arrives on one spot; each leaves it in a direction of his own.</summary>
    static void StepAside(Player resident, float angle)
    {
        var aside = resident.Position + new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * spacing;
        if (resident.Place!.Ground.Nearest(aside) is { } free) resident.WalkTo(free);
    }

    /// <summary>It sets out when a real player follows, and waits for him when he falls behind.</summary>
    void Lead(Team team, Place place, March march)
    {
        var captain = team.Captain;
        var follower = team.Followers.FirstOrDefault(static member => !member.IsResident);
        if (place.IsCopy || follower is null || follower.IsLoading || captain.DistanceTo(follower) > waitsBeyond)
        {
            if (captain.IsMoving) captain.Stop();
            return;
        }
        if (captain.IsMoving || captain.Sheet[Stat.HP] < captain.Sheet[Stat.MaxHP] / 2) return;
        int level = Math.Min(captain.Level, follower.Level);
        var prey = place.Npcs.Where(npc => npc is { IsMonster: true, IsAlive: true, IsBoss: false, Spawn: not null })
            .MinBy(npc => (npc.Row.Level > level, captain.DistanceTo(npc)));
        if (prey is null) WalkOut(captain, level, march);
        else if (captain.DistanceTo(prey) < fightsWithin) Get<Minds>().Engage(captain, prey);
        else captain.WalkTo(prey.Position, fightsWithin / 2);
    }

    /// <summary>A few steps through the town, then to where the residents of that level hunt.</summary>
    void WalkOut(Player captain, int level, March march)
    {
        march.HasSetOut = !march.HasSetOut;
        if (march.HasSetOut)
        {
            captain.WalkTo(captain.Place!.Ground.Nearest(captain.Position + Dice.Direction() * gateRange) ?? captain.Position);
            return;
        }
        var hunter = Tables.All<ResidentRow>().Where(row => row.Pastime == Pastime.Hunts && Tables.Get<SceneRow>(row.Scene).OpenLv <= level)
            .MinBy(row => (row.Level > level, Math.Abs(row.Level - level)));
        if (hunter is not null && hunter.Scene != captain.Place!.Scene.Id) captain.Enter(hunter.Scene);
    }
}
