namespace Server;

/// <summary>Checks a cast, shows it to the others, and lets each of its hits land when clients show it landing.</summary>
public sealed class Casts : Feature
{
    // A client sees everybody a moment late, and its own clock is never quite the server's.
    const float slackMetres = 2.5f;
    const int slackMilliseconds = 200;

    /// <summary>The buff of a boss, a gate that pours oil, or a shade, whose marked blow hit the ground.</summary>
    internal const int OffGuard = 501;

    /// <summary>A cast under way.</summary>
    /// <param name="Targets">Empty for one that is aimed at the ground.</param>
    sealed record Casting(Figure Caster, Place Place, SkillRow Skill, Figure Main, List<Figure> Targets, Vector2 From, Vector2 Aimed);

    public bool IsReady(Figure caster, SkillRow skill, int slack = 0) =>
        skill.Kind is SkillKind.Close or SkillKind.Flying && caster.IsPresent && caster.Sheet[Stat.CanUseSkill] != 0
        && caster.Sheet[Stat.MP] >= skill.CostMp
        && Clock.Now + slack >= Math.Max(caster.Fighter.CommonReadyAt, caster.Fighter.ReadyAt.GetValueOrDefault(skill.Group));

    public static bool Reaches(Figure caster, SkillRow skill, Figure target, float slack = 0) =>
        caster.Place == target.Place && (skill.Reach <= 0 || caster.DistanceTo(target) <= skill.Reach + target.Radius + slack);

    /// <summary>Casts for a figure that the server steers. Whether it can is for the caller to ask.</summary>
    public void Cast(Figure caster, SkillRow skill, Figure target)
    {
        if (skill.Aim == SkillAim.Self) target = caster;
        caster.Stop();
        Begin(caster, skill, target, caster.Place!.Near<Figure>(caster.Position, skill.Reach + skill.Length + target.Radius), slack: 0);
    }

    /// <summary>
    /// Takes a cast that a client has begun to play, for its player or his pet. Whether he has the skill is for the caller to ask.
    /// </summary>
    public void Accept(Player owner, Figure caster, SkillRow skill, long mainTarget, IEnumerable<long> targetIds)
    {
        const int done = 1;
        var main = skill.Aim == SkillAim.Self ? caster : Need(caster.Place?.Find(mainTarget) as Figure, Refusal.Silent);
        Require(caster.Sheet[Stat.MP] >= skill.CostMp, Texts.PlayerMPNotEnough);
        Require(IsReady(caster, skill, slackMilliseconds) && Reaches(caster, skill, main, slackMetres), Refusal.Silent);
        Require(skill.Aim != SkillAim.Enemy || Get<Sides>().MayStrike(caster, main), Refusal.Silent);
        owner.Send(new GCUseSkillResult { Result = done, SkillId = skill.Id, ObjectId = caster.Id });
        Begin(caster, skill, main, targetIds.Select(caster.Place!.Find).OfType<Figure>(), slackMetres);
    }

    /// <summary>Breaks off what a figure is casting; hits that have left it still land.</summary>
    public void Interrupt(Figure caster)
    {
        var waiting = caster.Fighter.Launches.FindAll(launch => launch.At > Clock.Now);
        caster.Fighter.Launches.Clear();
        foreach (var launch in waiting) launch.Alarm.Cancel();
        foreach (int skill in waiting.Select(launch => launch.Skill).Distinct())
            caster.Show(new GCPushCanCelSkill { ObjectId = caster.Id, SkillId = skill });
    }

    /// <summary>No stun breaks what takes a share of health, or the auto-battle would do so by luck.</summary>
    internal bool IsUnshaken(Figure caster) =>
        caster.Fighter.Launches.Exists(launch => launch.At > Clock.Now && Tables.Get<SkillRow>(launch.Skill).HealthShare > 0);

    [On]
    void Use(Player player, CGUseSkill wish)
    {
        Call.IfRefused(new GCUseSkillResult { Result = 0, SkillId = wish.SkillId, ObjectId = player.Id });
        Call.IfRefused(new GCPushCanCelSkill { SkillId = wish.SkillId, ObjectId = player.Id });
        var skill = Need(Get<SkillBooks>().Of(player).FirstOrDefault(skill => skill.Id == wish.SkillId), Refusal.Silent);
        player.Stop();
        Accept(player, player, skill, wish.MainTarget, wish.targetIdsList);
    }

    void Begin(Figure caster, SkillRow skill, Figure main, IEnumerable<Figure> others, float slack)
    {
        var (from, aimed, fighter) = (caster.Position, main.Position, caster.Fighter);
        var inArea = others.Where(other => skill.Covers(from, aimed, other.Position, slack) && Get<Sides>().MayStrike(caster, other));
        List<Figure> targets = skill.AimsAtGround ? [] : [.. inArea.Prepend(main).Distinct().Take(Math.Max(1, skill.TargetNum))];
        var cast = new Casting(caster, caster.Place!, skill, main, targets, from, aimed);

        caster.Sheet[Stat.MP] -= skill.CostMp;
        if (!caster.IsBuilding) caster.Put(from, aimed - from);
        fighter.ReadyAt[skill.Group] = Clock.Now + skill.CdTime;
        (fighter.CommonReadyAt, fighter.BusyUntil) = (Clock.Now + skill.PublicCdTime, Clock.Now + skill.Duration);
        if (skill.Aim == SkillAim.Enemy) Get<Battles>().Join(caster);
        if (skill.Move != SkillMove.Charge) Show(cast);       // a charge is played when its move is
        Get<Shoves>().MoveCaster(caster, skill, main);

        fighter.Launches.RemoveAll(launch => launch.At <= Clock.Now);
        foreach (int hit in Enumerable.Range(0, skill.DamageNum))
        {
            long at = Clock.Now + skill.LaunchOf(hit);
            fighter.Launches.Add((skill.Id, at, Clock.At(at, () => Launch(cast, isLast: hit == skill.DamageNum - 1))));
        }
    }

    void Show(Casting cast)
    {
        var shown = new GCBroadcastuseSkill
        {
            ObjectId = cast.Caster.Id, SkillId = cast.Skill.Id, MainTarget = cast.Main.Id, ClientTime = Clock.Now,
            Pos = cast.Aimed.ToWire(cast.Main.Height), Direction = cast.Caster.Facing.ToWire(),
        };
        foreach (var target in cast.Targets) shown.AddTargetIds(target.Id);
        foreach (var viewer in cast.Caster.Viewers)
            if (cast.Skill.AimsAtGround || viewer == cast.Main || cast.Main.Viewers.Contains(viewer)) viewer.Send(shown);
    }

    void Launch(Casting cast, bool isLast)
    {
        if (!cast.Caster.IsPresent || cast.Caster.Place != cast.Place) return;
        Clock.At(Clock.Now + cast.Skill.FlightOver(cast.Main.DistanceTo(cast.From)), () => Land(cast, isLast));
    }

    void Land(Casting cast, bool isLast)
    {
        var (caster, skill) = (cast.Caster, cast.Skill);
        if (caster.Place != cast.Place) return;
        var reached = !skill.AimsAtGround ? cast.Targets
            : cast.Place.Things.OfType<Figure>().Where(figure => skill.Covers(cast.From, cast.Aimed, figure.Position));
        var struck = reached.Where(figure => skill.Aim == SkillAim.Enemy ? Get<Sides>().MayStrike(caster, figure) : figure.IsPresent)
            .Take(Math.Max(1, skill.TargetNum)).ToList();
        if (skill.DamageFactor > 0) struck = Get<Blows>().Strike(caster, skill, struck);
        if (!isLast) return;
        if ((caster.IsBoss || caster.IsBuilding || skill.Exposes) && IsDodged(cast))
        {
            Get<Buffs>().Give(caster, OffGuard);
            (cast.Main as Player)?.Tip(caster.IsSeenBy is null ? Texts.OffGuard : Texts.OffGuard_Quest);       // a quest's own foe
        }
        foreach (var target in struck.Where(target => target.IsAlive))
        {
            Get<Shoves>().MoveTarget(caster, skill, target);
            foreach (int[] buff in skill.Buffs)
                if (Dice.Chance(buff[^1], of: 100)) Get<Buffs>().Give(target, buff[0], caster);
        }
    }

    /// <summary>
    /// The player for whom it was meant has stepped out of the marked ground, and fights on. A resident does so only by luck.
    /// </summary>
    static bool IsDodged(Casting cast) => cast is { Skill.AimsAtGround: true, Main: Player { IsResident: false, IsPresent: true } main }
        && main.Place == cast.Place && !cast.Skill.Covers(cast.From, cast.Aimed, main.Position);
}
