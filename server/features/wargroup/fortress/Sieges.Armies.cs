namespace Server;

/// <summary>Who stands on which side of a siege, and how residents storm and hold a fort.</summary>
sealed partial class Sieges
{
    const int storming = 1, holding = 2;        // rows
    const int riseSeconds = 15;
    const int defendersCamp = 6, attackersCamp = 7;

    /// <summary>Metres.</summary>
    const float sight = 9, shot = 13, besideGoal = 6, behindHeart = 3.5f, scatter = 3, elbowRoom = 2, charge = 20;

    /// <summary>What screens know of a fighter.</summary>
    sealed class Ward
    {
        public (Npc Front, int GatesAhead)? Told;
    }

    /// <summary>Clients colour names and rings by it. None outside a siege.</summary>
    public int? CampOf(Player player) => Of(player.Place) is not { } siege ? null : siege.Defends(player) ? defendersCamp : attackersCamp;

    /// <summary>Nothing moves a goal, and nothing hurts it while one before it stands. Off guard it suffers less than a boss.</summary>
    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Npc npc || Of(npc.Place) is not { } siege || !siege.Goals.Contains(npc)) return;
        sums.Set(Stat.CanMove, 0);
        if (Get<Buffs>().Has(npc, Casts.OffGuard))
            foreach (var stat in (Stat[])[Stat.PhysicalAttackReduce, Stat.MagicAttackReduce]) sums.Add(stat, siege.Row.Firmness);
        if (siege.Goals.TakeWhile(goal => goal != npc).Any(goal => goal.IsAlive)) sums.Add(Stat.DivineShield, 1);
    }

    /// <summary>Or his skills would pick his own gates, and whom a gate keeps from him.</summary>
    protected internal override void Describe(PBCharacterInfo record, Figure figure, Player viewer)
    {
        if (figure is Npc && Of(figure.Place) is not null) record.AddCharAttr(Get<Sides>().Relation(viewer, figure));
    }

    [On]
    void Guard(Player player, Crossing deed) => Require(Of(player.Place)?.Defends(player) != false, Texts.SiegeGateIsDefenders);

    /// <summary>
    /// Attackers have the whole way to run again, or come with the next wave. Defenders rise beside the fight, so they lie as long as
    /// anybody does.
    /// </summary>
    [On]
    void Fall(Player player, Died deed)
    {
        if (!player.IsResident || Of(player.Place) is not { } siege || siege.Defends(player)) return;
        Clock.At(siege.NextWave > Clock.Now ? siege.NextWave : Clock.In(riseSeconds), () =>
        {
            if (Of(player.Place) is not null) Get<Revivals>().Rise(player, here: false);
        });
    }

    [On]
    void Return(Player player, Revived deed)
    {
        if (Of(player.Place) is not null) player.JumpTo(RisePoint(player.Place!, Siege.GroupOf(player)));
    }

    /// <summary>
    /// A gate that stands parts the sides: they strike only it, and are struck only from it. Oil for a player spares what he stands beside.
    /// </summary>
    bool? AreFoes(Figure attacker, Figure target)
    {
        if (Of(attacker.Place) is not { } siege) return null;
        if (siege.Defends(attacker) == siege.Defends(target) || target is Npc { IsMonster: false }) return false;
        if (attacker == siege.Thrower && target.IsBuilding) return false;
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
        siege.Row = Tables.Get<SiegeRow>(group == holder ? holding : storming);
        siege.Goals = [.. place.Npcs.Where(npc => npc.IsBuilding).OrderBy(goal => goal.Home.Y)];
        foreach (var (goal, situation) in siege.Goals.Zip(siege.Row.Goals)) Get<Musters>().Arm(goal, situation, [player]);

        int comrades = 0;
        if (holder is null) FillGarrison(place, siege, [player]);
        else comrades = Bring(holder, fort.Defenders, Post(siege), siege.Row.Defenders);
        var rivals = Forts.RivalsFor(player.Realm, fort).Append(group).Distinct().Where(other => other != holder).ToList();
        foreach (var attackers in rivals)
        {
            siege.RisePoints[attackers.Id] = attackers == group ? 0 : siege.Harm.Count + 1;
            siege.Harm[attackers.Id] = 0;
            int matches = group == holder ? (int)Math.Ceiling((double)comrades / rivals.Count) : 0;
            Bring(attackers, fort.Attackers + matches, RisePoint(place, attackers.Id), siege.Row.Attackers);
        }
        return place;

        int Bring(WarGroup side, int most, Vector2 at, Situation situation)
        {
            var members = Get<Musters>().BringMembers(side, place, most, at, scatter);
            foreach (var member in members) Get<Musters>().Arm(member, situation, [player]);
            return members.Count;
        }
    }

    [On]
    void Relieve(Npc fallen, Died deed)
    {
        if (fallen.Place is { } place && Of(place) is { } siege && fallen.Row.Id == siege.Row.Guard) Clock.After(siege.Row.Wave, () =>
        {
            if (Of(place) is not null && !Instances.Of(place)!.IsOver) FillGarrison(place, siege, place.Players);
        });
    }

    /// <summary>Who holds a fort that belongs to nobody.</summary>
    void FillGarrison(Place place, Siege siege, IEnumerable<Player> against)
    {
        int guards = Tables.Get<FortRow>(Instances.Of(place)!.Id).Defenders;
        while (place.Npcs.Count(npc => npc.Row.Id == siege.Row.Guard && npc.IsAlive) < guards)
        {
            var recruit = place.Spawn(siege.Row.Guard, RisePoint(place, siege.Holder), -Vector2.UnitY);
            Get<Musters>().Arm(recruit, siege.Row.Defenders, against);
        }
    }

    /// <summary>Clients only know by word whom a player may strike, and that changes when a gate falls or somebody gets past one.</summary>
    void Retell(Place place, Siege siege)
    {
        foreach (var fighter in Fighters(place))
        {
            var ward = fighter.Note<Ward>();
            var standing = (siege.Front, siege.Goals.Count(goal => Siege.IsAhead(goal, fighter)));
            if (standing == ward.Told) continue;
            ward.Told = standing;
            foreach (var player in fighter is Player one ? [one] : place.Audience) Get<Sides>().Retell(player);
        }
    }

    /// <summary>From above it comes down on a player who storms a goal, with a bow from afar, too. The ground shows him where.</summary>
    void PourOil(Place place, Siege siege)
    {
        var (front, oil) = (siege.Front, Tables.Get<SkillRow>(siege.Row.Oil));
        var stormers = place.Near<Player>(front.Position, shot)
            .Where(player => !player.IsResident && Get<Sides>().MayStrike(front, player))
            .Where(player => player.DistanceTo(front) <= oil.Reach || front.Fighter.Grudges.ContainsKey(player)).ToList();
        if (stormers.Count > 0 && Get<Casts>().IsReady(front, oil)) Get<Casts>().Cast(front, oil, Dice.Pick(stormers));
    }

    /// <summary>
    /// Once the outer gate has fallen, attackers come in waves, those who fell in the last one too, and bring one who throws oil at a
    /// player. Whoever fells him soon has peace until the next. The last has time to be beaten.
    /// </summary>
    void SendWave(Place place, Siege siege)
    {
        if (siege.Front == siege.Goals[0] || Clock.Now < siege.NextWave) return;
        if (place.Audience.FirstOrDefault(siege.Defends) is not { } defender) return;
        long wave = siege.Row.Wave * 1000, left = siege.Ends - Clock.Now;
        siege.NextWave = siege.Ends - (left - 1) / wave * wave;
        if (siege.Thrower is not { IsAlive: true })
        {
            siege.Thrower = new Npc(Server, Tables.Get<NpcRow>(siege.Row.Thrower));
            Get<Musters>().Arm(siege.Thrower, Situation.OilThrower, [defender]);
            place.Add(siege.Thrower, siege.Front.Home - Vector2.UnitY * besideGoal * 2);
        }
        foreach (var player in place.Audience.Where(siege.Defends))
            player.Tip(siege.NextWave == siege.Ends ? Texts.SiegeLastWave : Texts.SiegeWave);
    }

    Vector2 RisePoint(Place place, long group)
    {
        var (siege, camps) = (place.Note<Siege>(), Tables.Get<CampRow>(place.Scene.Id).RisePoints);
        if (group != siege.Holder) return camps[siege.RisePoints.GetValueOrDefault(group) % camps.Length];
        return siege.Front == siege.Heart ? siege.Heart.Home + new Vector2(Dice.Between(-elbowRoom, elbowRoom), behindHeart)
            : Dice.Around(Post(siege) + Vector2.UnitX * besideGoal, elbowRoom);
    }

    /// <summary>
    /// Defenders wait behind the outer gate until somebody strikes it, or, where a player is among them, until it has fallen. Then they
    /// fight before what is left.
    /// </summary>
    static Vector2 Post(Siege siege)
    {
        bool waits = siege.Front == siege.Goals[0] && !siege.HasSallied;
        return siege.Front.Home + Vector2.UnitY * (waits ? besideGoal : -besideGoal);
    }

    static List<Figure> Fighters(Place place) =>
        [.. place.Things.OfType<Figure>().Where(figure => figure is Player or Npc { IsMonster: true } && !figure.IsBuilding)];

    void Command(Place place, Siege siege)
    {
        foreach (var fighter in Fighters(place).Where(fighter => fighter.IsAlive))
        {
            if (fighter is Player { IsResident: false }) continue;
            if (Minds.FoeOf(fighter) is { } busy && busy != siege.Front) continue;
            var (defends, front, spot) = (siege.Defends(fighter), siege.Front.Home, Post(siege));
            if (!defends) spot = front - Vector2.UnitY * besideGoal;
            var foe = fighter == siege.Thrower ? place.Audience.FirstOrDefault(siege.Defends) : place.Near<Figure>(fighter.Position, sight)
                .Where(other => !siege.Goals.Contains(other) && Get<Sides>().MayStrike(fighter, other) && !IsTaken(other))
                .MinBy(fighter.DistanceTo);
            if (foe is not null) Get<Minds>().Engage(fighter, foe);
            else if (!defends && fighter.DistanceTo(siege.Front) <= charge) Get<Minds>().Engage(fighter, siege.Front);
            else if (defends && siege.Front != siege.Heart && fighter.Position.Y > front.Y && spot.Y < front.Y)
                fighter.JumpTo(RisePoint(place, siege.Holder));     // by the postern
            else if (!fighter.IsMoving && fighter.DistanceTo(spot) > scatter) fighter.WalkTo(Dice.Around(spot, scatter));

            // An attacker takes a foe of his own, and who is left over goes for the gate or the heart.
            bool IsTaken(Figure other) => defends ? Armies.IsBeset(other) : place.Players.Any(mate => Minds.FoeOf(mate) == other);
        }
    }
}
