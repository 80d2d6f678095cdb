namespace Server;

/// <summary>Who stands on which side of a siege, and how residents storm and hold a fort.</summary>
sealed partial class Sieges
{
    const int outerGate = 15301, innerGate = 15302, heartOfFort = 15303, guard = 15304;     // figures
    const int riseSeconds = 15;
    const int defendersCamp = 6, attackersCamp = 7;

    /// <summary>In plain monsters of the level of him who began it.</summary>
    const float gateHealth = 4.8f, heartHealth = 9.6f, fighterHealth = .9f, fighterForce = .43f;

    /// <summary>Metres.</summary>
    const float sight = 9, besideGoal = 6, behindHeart = 3.5f, scatter = 3;

    /// <summary>Clients colour names and rings by it. None outside a siege.</summary>
    public int? CampOf(Player player) => Of(player.Place) is not { } siege ? null : siege.Defends(player) ? defendersCamp : attackersCamp;

    /// <summary>Nothing moves a goal, and nothing hurts it while one before it stands.</summary>
    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Npc npc || Of(npc.Place) is not { } siege || !siege.Goals.Contains(npc)) return;
        sums.Set(Stat.CanMove, 0);
        if (siege.Goals.TakeWhile(goal => goal != npc).Any(goal => goal.IsAlive)) sums.Add(Stat.DivineShield, 1);
    }

    /// <summary>Or a defender's skills would pick his own gates.</summary>
    protected internal override void Describe(PBCharacterInfo record, Figure figure, Player viewer)
    {
        if (figure is Npc && Of(figure.Place)?.Defends(viewer) == true)
            record.AddCharAttr(new() { Key = (int)Stat.AttackRelation, Value = 1 });
    }

    [On]
    void Guard(Player player, Crossing deed) => Require(Of(player.Place)?.Defends(player) != false);

    /// <summary>Attackers have the whole way to run again. Defenders rise at the heart, so they lie as long as anybody does.</summary>
    [On]
    void Fall(Player player, Died deed)
    {
        if (player.IsResident && Of(player.Place)?.Defends(player) == false) Clock.After(riseSeconds, () =>
        {
            if (Of(player.Place) is not null) Get<Revivals>().Rise(player, here: false);
        });
    }

    [On]
    void Return(Player player, Revived deed)
    {
        if (Of(player.Place) is not null) player.JumpTo(RisePoint(player.Place!, Siege.GroupOf(player)));
    }

    /// <summary>Those whom the server steers know no gates, so they have no foes beyond one.</summary>
    bool? AreFoes(Figure attacker, Figure target)
    {
        if (Of(attacker.Place) is not { } siege) return null;
        if (siege.Defends(attacker) == siege.Defends(target) || target is Npc { IsMonster: false }) return false;
        if (attacker is Player { IsResident: false }) return true;
        return !Instances.Of(attacker.Place)!.IsOver && (target == siege.Front || !siege.Parts(attacker, target));
    }

    Place Raise(Player player, WarGroup group, FortRow fort)
    {
        var place = Get<Instances>().Open(this, fort.Id, player.Realm, fort.SceneId, siegeSeconds + leaveSeconds);
        var (siege, holder) = (place.Note<Siege>(), Forts.HolderOf(player.Realm, fort.Id));
        (siege.Holder, siege.HolderName, siege.Ends) = (holder?.Id ?? 0, holder?.Name ?? "", Clock.In(siegeSeconds));
        Clock.At(siege.Ends, () => Decide(place, taker: null));
        siege.Goals = [.. ((int[])[outerGate, innerGate, heartOfFort]).Select(id => place.Npcs.First(npc => npc.Row.Id == id))];
        foreach (var goal in siege.Goals) Get<Musters>().Match(goal, player.Level, goal == siege.Heart ? heartHealth : gateHealth);

        List<Figure> fighters = holder is not null
            ? [.. Get<Musters>().BringMembers(holder, place, fort.Defenders, Post(siege), scatter)]
            : [.. Enumerable.Range(0, fort.Defenders).Select(_ => place.Spawn(guard, Dice.Around(Post(siege), scatter), -Vector2.UnitY))];
        foreach (var attackers in Forts.RivalsFor(player.Realm, fort).Append(group).Distinct().Where(other => other != holder))
        {
            siege.RisePoints[attackers.Id] = attackers == group ? 0 : siege.Harm.Count + 1;
            siege.Harm[attackers.Id] = 0;
            fighters.AddRange(Get<Musters>().BringMembers(attackers, place, fort.Attackers, RisePoint(place, attackers.Id), scatter));
        }
        foreach (var fighter in fighters) Get<Musters>().Match(fighter, player.Level, fighterHealth, fighterForce);
        return place;
    }

    Vector2 RisePoint(Place place, long group)
    {
        var (siege, camps) = (place.Note<Siege>(), Tables.Get<CampRow>(place.Scene.Id).RisePoints);
        return group == siege.Holder
            ? siege.Heart.Home + Vector2.UnitY * behindHeart : camps[siege.RisePoints.GetValueOrDefault(group) % camps.Length];
    }

    /// <summary>Defenders wait behind the gate that is stormed, and at last before the heart.</summary>
    static Vector2 Post(Siege siege) => siege.Front.Home + Vector2.UnitY * (siege.Front == siege.Heart ? -besideGoal : besideGoal);

    void Command(Place place, Siege siege)
    {
        foreach (var fighter in place.Players.Where(player => player is { IsResident: true, IsAlive: true }))
        {
            if (Minds.FoeOf(fighter) is { } busy && busy != siege.Front) continue;
            bool defends = siege.Defends(fighter);
            var foe = place.Near<Figure>(fighter.Position, sight)
                .Where(other => !siege.Goals.Contains(other) && Get<Sides>().MayStrike(fighter, other)).MinBy(fighter.DistanceTo);
            var spot = defends ? Post(siege) : siege.Front.Home - Vector2.UnitY * besideGoal;
            if (foe is not null) Get<Minds>().Engage(fighter, foe);
            else if (!defends && fighter.DistanceTo(siege.Front) <= besideGoal + scatter) Get<Minds>().Engage(fighter, siege.Front);
            else if (!fighter.IsMoving && fighter.DistanceTo(spot) > scatter) fighter.WalkTo(Dice.Around(spot, scatter));
        }
    }
}
