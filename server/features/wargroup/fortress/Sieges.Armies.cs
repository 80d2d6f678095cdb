namespace Server;

/// <summary>Who stands on which side of a siege, and how residents storm and hold a fort.</summary>
sealed partial class Sieges
{
    const int outerGate = 15301, innerGate = 15302, heartOfFort = 15303, guard = 15304, thrower = 15309;      // figures
    const int burningOil = 90107, unmarkedOil = 90111;       // skills
    const int riseSeconds = 15;
    const int defendersCamp = 6, attackersCamp = 7;

    /// <summary>
    /// In plain monsters of the level of him who began it. He strikes harder than any resident, so what he storms holds out longer.
    /// When he defends, gates only give him time to get ready: he can strike nobody through them.
    /// </summary>
    const float gateToStorm = 22, heartToStorm = 40, gateToHold = .12f, heartToHold = 3.8f;

    /// <summary>Likewise.</summary>
    const float goalForce = 2.2f, fighterHealth = 1.5f, forceToStorm = .4f, forceToHold = .15f, throwerHealth = 1.2f;

    const int secondsBetweenThrowers = 60;

    /// <summary>Metres.</summary>
    const float sight = 9, shot = 13, besideGoal = 6, behindHeart = 3.5f, scatter = 3;

    /// <summary>A fighter's, as he was last told.</summary>
    sealed class Ward
    {
        public int GatesAhead = -1;
    }

    /// <summary>Clients colour names and rings by it. None outside a siege.</summary>
    public int? CampOf(Player player) => Of(player.Place) is not { } siege ? null : siege.Defends(player) ? defendersCamp : attackersCamp;

    /// <summary>Nothing moves a goal, and nothing hurts it while one before it stands.</summary>
    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Npc npc || Of(npc.Place) is not { } siege || !siege.Goals.Contains(npc)) return;
        sums.Set(Stat.CanMove, 0);
        if (siege.Goals.TakeWhile(goal => goal != npc).Any(goal => goal.IsAlive)) sums.Add(Stat.DivineShield, 1);
    }

    /// <summary>Or his skills would pick his own gates, and whom a gate keeps from him.</summary>
    protected internal override void Describe(PBCharacterInfo record, Figure figure, Player viewer)
    {
        if (figure is Npc && Of(figure.Place) is not null) record.AddCharAttr(Get<Sides>().Relation(viewer, figure));
    }

    [On]
    void Guard(Player player, Crossing deed) => Require(Of(player.Place)?.Defends(player) != false, Texts.SiegeGateIsDefenders);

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

    /// <summary>A gate that stands parts the sides: they strike only it, and are struck only from it.</summary>
    bool? AreFoes(Figure attacker, Figure target)
    {
        if (Of(attacker.Place) is not { } siege) return null;
        if (siege.Defends(attacker) == siege.Defends(target) || target is Npc { IsMonster: false }) return false;
        bool isAtFront = target == siege.Front || attacker == siege.Front;
        return !Instances.Of(attacker.Place)!.IsOver && (isAtFront || !siege.Parts(attacker, target));
    }

    Place Raise(Player player, WarGroup group, FortRow fort)
    {
        int seconds = Tables.Setting<int>(siegeMinutes) * 60;
        var place = Get<Instances>().Open(this, fort.Id, player.Realm, fort.SceneId, seconds + leaveSeconds);
        var (siege, holder) = (place.Note<Siege>(), Forts.HolderOf(player.Realm, fort.Id));
        (siege.Holder, siege.HolderName, siege.Ends) = (holder?.Id ?? 0, holder?.Name ?? "", Clock.In(seconds));
        Clock.At(siege.Ends, () => Decide(place, taker: null));
        siege.Goals = [.. ((int[])[outerGate, innerGate, heartOfFort]).Select(id => place.Npcs.First(npc => npc.Row.Id == id))];
        (float gate, float heart, float force) =
            group == holder ? (gateToHold, heartToHold, forceToHold) : (gateToStorm, heartToStorm, forceToStorm);
        foreach (var goal in siege.Goals) Get<Musters>().Match(goal, player.Level, goal == siege.Heart ? heart : gate, goalForce);

        List<Figure> fighters = [];
        if (holder is not null) fighters.AddRange(Get<Musters>().BringMembers(holder, place, fort.Defenders, Post(siege), scatter));
        else Garrison(place, siege, fort.Defenders, player.Level);
        foreach (var attackers in Forts.RivalsFor(player.Realm, fort).Append(group).Distinct().Where(other => other != holder))
        {
            siege.RisePoints[attackers.Id] = attackers == group ? 0 : siege.Harm.Count + 1;
            siege.Harm[attackers.Id] = 0;
            fighters.AddRange(Get<Musters>().BringMembers(attackers, place, fort.Attackers, RisePoint(place, attackers.Id), scatter));
        }
        foreach (var fighter in fighters) Get<Musters>().Match(fighter, player.Level, fighterHealth, force);
        return place;
    }

    /// <summary>Who holds a fort that belongs to nobody.</summary>
    void Garrison(Place place, Siege siege, int guards, int level)
    {
        for (int i = 0; i < guards; i++)
            Get<Musters>().Match(place.Spawn(guard, Dice.Around(Post(siege), scatter), -Vector2.UnitY), level, fighterHealth, forceToStorm);
    }

    /// <summary>Clients only know by word whom a player may strike, and that changes when a gate falls or somebody gets past one.</summary>
    void Retell(Place place, Siege siege)
    {
        foreach (var player in place.Players)
        {
            var (ward, gates) = (player.Note<Ward>(), siege.Goals.Count(goal => goal.IsAlive && player.Position.Y < goal.Home.Y));
            if (gates == ward.GatesAhead) continue;
            ward.GatesAhead = gates;
            Get<Sides>().Retell(player);
        }
    }

    /// <summary>
    /// From above it comes down on those who storm a goal, with a bow from afar, too. The ground shows players where. Residents stay
    /// in it: without a player among them none would get past the gates, and who defends the heart would run from marks that aren't
    /// for him.
    /// </summary>
    void PourOil(Place place, Siege siege)
    {
        var front = siege.Front;
        float reach = Tables.Get<SkillRow>(burningOil).Reach;
        var stormers = place.Near<Player>(front.Position, shot)
            .Where(player => player.DistanceTo(front) <= reach || front.Fighter.Grudges.ContainsKey(player))
            .Where(player => Get<Sides>().MayStrike(front, player)).ToList();
        bool isForPlayers = stormers.Exists(player => !player.IsResident);
        var oil = Tables.Get<SkillRow>(isForPlayers ? burningOil : unmarkedOil);
        if (stormers.Count == 0 || front != siege.Heart && !isForPlayers || !Get<Casts>().IsReady(front, oil)) return;
        Get<Casts>().Cast(front, oil, Dice.Pick(stormers));
    }

    /// <summary>
    /// Before the heart the attackers bring one who throws it at a player. Whoever fells him soon has peace until the next one comes.
    /// </summary>
    void ThrowOil(Place place, Siege siege)
    {
        if (siege.Front != siege.Heart || place.Audience.FirstOrDefault(siege.Defends) is not { } defender) return;
        if (siege.Thrower is not { IsAlive: true })
        {
            if (Clock.Now < siege.NextThrower) return;
            siege.NextThrower = Clock.In(secondsBetweenThrowers);
            siege.Thrower = new Npc(Server, Tables.Get<NpcRow>(thrower));
            Get<Musters>().Match(siege.Thrower, defender.Level, throwerHealth);
            place.Add(siege.Thrower, siege.Heart.Home - Vector2.UnitY * besideGoal * 2);
            foreach (var player in place.Audience.Where(siege.Defends)) player.Tip(Texts.SiegeOilThrower);
        }
        if (Minds.FoeOf(siege.Thrower) is null) Get<Minds>().Engage(siege.Thrower, defender);
    }

    Vector2 RisePoint(Place place, long group)
    {
        var (siege, camps) = (place.Note<Siege>(), Tables.Get<CampRow>(place.Scene.Id).RisePoints);
        return group == siege.Holder
            ? siege.Heart.Home + Vector2.UnitY * behindHeart : camps[siege.RisePoints.GetValueOrDefault(group) % camps.Length];
    }

    /// <summary>Defenders wait behind the outer gate. Once it has fallen, they fight before what is left.</summary>
    static Vector2 Post(Siege siege) => siege.Front.Home + Vector2.UnitY * (siege.Front == siege.Goals[0] ? besideGoal : -besideGoal);

    void Command(Place place, Siege siege)
    {
        foreach (var fighter in place.Players.Where(player => player is { IsResident: true, IsAlive: true }))
        {
            if (Minds.FoeOf(fighter) is { } busy && busy != siege.Front) continue;
            bool defends = siege.Defends(fighter);
            var foe = place.Near<Figure>(fighter.Position, sight)
                .Where(other => !siege.Goals.Contains(other) && Get<Sides>().MayStrike(fighter, other) && !Armies.IsBeset(other))
                .MinBy(fighter.DistanceTo);
            var spot = defends ? Post(siege) : siege.Front.Home - Vector2.UnitY * besideGoal;
            if (foe is not null) Get<Minds>().Engage(fighter, foe);
            else if (!defends && fighter.DistanceTo(siege.Front) <= besideGoal + scatter) Get<Minds>().Engage(fighter, siege.Front);
            else if (!fighter.IsMoving && fighter.DistanceTo(spot) > scatter) fighter.WalkTo(Dice.Around(spot, scatter));
        }
    }
}
