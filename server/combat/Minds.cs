namespace Server;

/// <summary>
/// Fights for those whom the server steers: monsters notice, chase, strike and go home; residents do the same when asked.
/// </summary>
public sealed class Minds : Feature
{
    const float sight = 5, bossSight = 7.5f;

    /// <summary>
    /// So far from where the fight began, or from where somebody last dodged it, it follows. In the open a pack turns back before it
    /// comes to the people whom he runs to, or it would bite through all that they have to say. In a copy a monster follows
    /// everywhere: a step too far from marked ground would make a boss whole again.
    /// </summary>
    const float leash = 24, packLeash = 15;

    /// <summary>
    /// Between two skills that aren't normal attacks, and before the first: time to get out of one warning before the next.
    /// Twice as long after it was off guard, or who dodges well would be struck no more.
    /// </summary>
    const int breathSeconds = 4;

    /// <summary>A foe has to get so far from where it was heading before it looks for a new way.</summary>
    const float strayed = 1.2f;

    /// <summary>The share of its reach at which it stands.</summary>
    const float wellWithin = .7f;

    /// <summary>Monsters run so much faster, in per cent, than they stroll.</summary>
    const int haste = 50;

    [Table("Npc")]
    sealed record TemperRow([Column("ackType")] bool AttacksFirst);

    sealed class Mind
    {
        public Figure? Foe;
        public SkillRow[] Skills = [];
        public Vector2 Post, Heading;

        /// <summary>Its leash begins here: where the fight began, or where somebody last stepped out of its marked ground.</summary>
        public Vector2 FoughtAt;

        public bool Returns;
        public long NextSpecial;
        public int Blows;
    }

    /// <summary>
    /// Where he came into the game. Until he stirs, or strikes, no monster begins with him: he may be reading what is new.
    /// </summary>
    sealed class Awakening
    {
        public Place? Place;
        public Vector2 At;
    }

    public static Figure? FoeOf(Figure figure) => figure.Note<Mind>().Foe;

    /// <summary>It fights this one until either falls, or the chase leads too far.</summary>
    public void Engage(Figure figure, Figure foe)
    {
        var mind = figure.Note<Mind>();
        if (mind.Foe == foe || mind.Returns || !figure.IsPresent || !Get<Sides>().MayStrike(figure, foe)) return;
        if (mind.Foe is null)
        {
            mind.Skills = [.. Get<SkillBooks>().Of(figure)];
            (mind.Post, mind.FoughtAt, mind.NextSpecial) = (figure.Position, figure.Position, Clock.In(breathSeconds / 2));
            figure.Stop();
        }
        Turn(figure, mind, foe);
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Npc { IsMonster: true }) return;
        var mind = figure.Note<Mind>();
        if (mind.Foe is not null || mind.Returns) sums.AddPercent(Stat.Speed, haste);
        if (mind.Returns) sums.Add(Stat.DivineShield, 1);
    }

    protected internal override void Tick(Place place)
    {
        foreach (var npc in place.Npcs)
            if (npc is { IsMonster: true, IsAlive: true }) Think(npc);
        foreach (var player in place.Players)
            if (player is { IsResident: true, IsAlive: true }) Think(player);
    }

    [On]
    void Answer(Figure victim, Hurt deed)
    {
        // A gate has no foe to give up on, and so is never whole again.
        if (victim.IsBuilding && !Get<SkillBooks>().Of(victim).Any()) return;
        bool isFree = FoeOf(victim) is null || IsLeftToResidents(victim) && deed.By is Player { IsResident: false };
        if (victim is Npc or Player { IsResident: true } && isFree && !Armies.LeavesToMates(victim, deed.By)) Engage(victim, deed.By);
    }

    /// <summary>A boss turns from them to the first player who strikes it, or it would cost him nothing.</summary>
    static bool IsLeftToResidents(Figure figure) => figure is Npc { IsBoss: true } && FoeOf(figure) is Player { IsResident: true };

    [On]
    static void Rest(Figure figure, Died deed) => Turn(figure, figure.Note<Mind>(), foe: null);

    [On]
    static void Forget(Figure figure, Left deed) => Turn(figure, figure.Note<Mind>(), foe: null);

    /// <summary>Whoever he fought is far away now, unless he is back after a broken line.</summary>
    [On]
    static void Arrive(Player player, Entered deed)
    {
        var battles = new GCEnterBattles();
        foreach (var figure in deed.Place.Things.OfType<Figure>().Where(figure => FoeOf(figure) == player)) battles.AddGuid(figure.Id);
        player.Send(battles);
        var awakening = player.Note<Awakening>();
        if (awakening.Place is null) (awakening.Place, awakening.At) = (deed.Place, player.Position);
    }

    static bool HasStirred(Player player) =>
        player.Note<Awakening>() is var awakening && (awakening.Place != player.Place || awakening.At != player.Position);

    void Think(Figure figure)
    {
        var mind = figure.Note<Mind>();
        if (mind.Returns) GoHome((Npc)figure, mind);
        else if (mind.Foe is { } foe) Fight(figure, mind, foe);
        else if (figure is Npc { Viewers.Count: > 0 } npc && Tables.Get<TemperRow>(npc.Row.Id).AttacksFirst) LookOut(npc);
    }

    /// <summary>Residents are left in peace, or no field would have monsters for a player.</summary>
    void LookOut(Npc npc)
    {
        foreach (var player in npc.Viewers)
            if (FoeOf(npc) is null && npc.DistanceTo(player) <= (npc.IsBoss ? bossSight : sight) && HasStirred(player)) Engage(npc, player);
    }

    void Fight(Figure figure, Mind mind, Figure foe)
    {
        if (!IsWorthChasing(foe))
        {
            var others = figure.Fighter.Grudges.Keys.Where(other => IsWorthChasing(other) && !Armies.LeavesToMates(figure, other));
            if ((others.MaxBy(other => figure.Fighter.Grudges[other]) ?? Bystander(figure)) is { } next) Turn(figure, mind, next);
            else GiveUp(figure, mind);
            return;
        }
        Get<Battles>().Join(figure);
        if (Get<Buffs>().Has(figure, Casts.OffGuard)) (mind.FoughtAt, mind.NextSpecial) = (figure.Position, Clock.In(breathSeconds * 2));
        if (Clock.Now < figure.Fighter.BusyUntil || figure.Sheet[Stat.CanUseSkill] == 0 || Choose(figure, mind) is not { } skill) return;
        if (!Casts.Reaches(figure, skill, foe)) Chase(figure, mind, foe, (skill.Reach + foe.Radius) * wellWithin);
        else if (Get<Casts>().IsReady(figure, skill)) Strike(figure, mind, skill, foe);
        else if (figure is Npc { IsMoving: false } waiting) MakeRoom(waiting, foe, (skill.Reach + foe.Radius) * wellWithin);

        bool IsWorthChasing(Figure other) => Get<Sides>().MayStrike(figure, other) && other.DistanceTo(mind.FoughtAt) <= LeashOf(figure);
    }

    static float LeashOf(Figure figure) => figure switch
    {
        Npc { Place.IsCopy: true } => float.MaxValue,
        Npc { IsBoss: false, IsSeenBy: null } => packLeash,     // a quest's own foe would heal amid its only fight
        _ => leash,
    };

    /// <summary>Whom a copy's boss turns to when all who have struck it are gone.</summary>
    Figure? Bystander(Figure figure) => figure is not Npc { IsBoss: true, Place: { IsCopy: true } place } ? null
        : place.Near<Player>(figure.Position, leash).Where(other => Get<Sides>().MayStrike(figure, other)).MinBy(figure.DistanceTo);

    /// <summary>Of the special skills the one that has waited longest, else the next blow of its chain.</summary>
    SkillRow? Choose(Figure figure, Mind mind)
    {
        var special = Clock.Now < mind.NextSpecial ? null : mind.Skills
            .Where(skill => !skill.IsNormal && Get<Casts>().IsReady(figure, skill))
            .MinBy(skill => figure.Fighter.ReadyAt.GetValueOrDefault(skill.Group));
        int chain = mind.Skills.Count(static skill => skill.IsNormal);
        return special ?? (chain == 0 ? null : mind.Skills.Where(static skill => skill.IsNormal).ElementAt(mind.Blows % chain));
    }

    void Strike(Figure figure, Mind mind, SkillRow skill, Figure foe)
    {
        if (skill.IsNormal) mind.Blows++;
        else mind.NextSpecial = Clock.In(breathSeconds) + skill.Duration;
        Get<Casts>().Cast(figure, skill, foe);
    }

    void Chase(Figure figure, Mind mind, Figure foe, float within)
    {
        if (figure.Sheet[Stat.CanMove] == 0 || figure.IsMoving && foe.DistanceTo(mind.Heading) < strayed) return;
        mind.Heading = foe.Position;
        var beside = figure.Place!.Ground.Nearest(foe.Position) ?? foe.Position;        // he may lean against a wall
        if (!figure.WalkTo(beside, within)) GiveUp(figure, mind);
    }

    /// <summary>
    /// Between its blows it steps back from a foe who has run right into it. A pack that has come the same way would stand in
    /// one heap: there the younger one steps round him.
    /// </summary>
    static void MakeRoom(Npc npc, Figure foe, float distance)
    {
        const float step = 1.5f, elbowRoom = 1.4f;      // metres
        float width = Math.Max(npc.Radius * 2, elbowRoom);
        bool covered = npc.DistanceTo(foe) < width;
        bool crowded = npc.Place!.Near<Npc>(npc.Position, width).Any(other => other.Id < npc.Id && FoeOf(other) == foe);
        if (!covered && !crowded || npc.Sheet[Stat.CanMove] == 0) return;
        if (covered) distance = Math.Min(distance, width * 1.5f);
        float angle = crowded ? (npc.Id % 2 == 0 ? step : -step) / Math.Max(distance, step) : 0;
        var away = Vector2.Transform((npc.Position - foe.Position).UnitOr(-npc.Facing), Matrix3x2.CreateRotation(angle));
        var beside = foe.Position + away * distance;
        if (npc.Place.Ground.CanStand(beside)) npc.WalkTo(beside);
    }

    void GiveUp(Figure figure, Mind mind)
    {
        mind.Returns = figure is Npc;
        Get<Casts>().Interrupt(figure);
        figure.Stop();
        Turn(figure, mind, foe: null);
        if (mind.Returns) Get<Buffs>().Clear(figure);
    }

    /// <summary>Nothing hurts it on the way, and at home it is whole again.</summary>
    static void GoHome(Npc npc, Mind mind)
    {
        if (npc.IsMoving || npc.Goal is not null) return;
        if (npc.DistanceTo(mind.Post) > 1 && npc.WalkTo(mind.Post) && npc.IsMoving) return;
        mind.Returns = npc.IsBusy = false;
        npc.Sheet.Rework();
        npc.Sheet.Refill();
        Battles.Leave(npc);
    }

    /// <summary>Its name is red for the player whom it fights.</summary>
    static void Turn(Figure figure, Mind mind, Figure? foe)
    {
        if (mind.Foe == foe) return;
        (mind.Foe as Player)?.Send(new GCDelEnterBattle { Guid = figure.Id });
        (foe as Player)?.Send(new GCAddEnterBattle { Guid = figure.Id });
        mind.Foe = foe;
        if (figure is not Npc npc) return;
        npc.IsBusy = foe is not null || mind.Returns;
        npc.Sheet.Rework();
        npc.Sheet.Push();       // its new speed, before it sets off with it
    }
}
