namespace Server;

/// <summary>Works out what a hit does, takes the health, and lets fall who has none left.</summary>
public sealed class Blows : Feature
{
    /// <summary>Rates count in hundredths of a per cent.</summary>
    const double whole = 10_000;

    /// <summary>So much of a blow gets through any armour.</summary>
    const double leastShare = .3;

    const double criticalBlow = 1.5;

    // How much more a point of the defender's side weighs than one of the attacker's, and the most that luck can do.
    const double hitWeight = 4, steadinessWeight = 10, bestChance = .6;

    /// <summary>Lands one hit of a skill on each. Gives those whom it reached.</summary>
    public List<Figure> Strike(Figure attacker, SkillRow skill, IReadOnlyList<Figure> targets)
    {
        var hits = targets.Select(target => (Target: target, Info: Roll(attacker, skill, target))).ToList();
        var shown = new GCPushSkillHurtInfo { ObjectId = attacker.Id, SkillId = skill.Id };
        foreach (var hit in hits) shown.AddHurtInfos(hit.Info);
        foreach (var viewer in targets.SelectMany(target => target.Viewers).Union(targets.OfType<Player>())) viewer.Send(shown);
        foreach (var (target, info) in hits) Hurt(target, info.Damage, attacker, throughWards: skill.HealthShare > 0);
        return [.. hits.Where(hit => hit.Info.Damage > 0).Select(hit => hit.Target)];
    }

    /// <summary>Takes health, from a shield first unless the blow goes through it. Even 0 starts a fight.</summary>
    public void Hurt(Figure victim, long amount, Figure by, bool throughWards = false)
    {
        if (!victim.IsAlive) return;
        amount = victim.Sheet[Stat.DivineShield] > 0 ? 0 : amount;
        victim.Fighter.Grudges[by] = victim.Fighter.Grudges.GetValueOrDefault(by) + amount;
        victim.Sheet[Stat.HP] -= throughWards ? amount : Get<Buffs>().Absorb(victim, amount);
        if (throughWards && amount > 0) (victim as Player)?.Tip(Texts.StepOut);
        victim.Did(new Hurt(by, amount));
        if (!victim.IsAlive) Get<Deaths>().Fell(victim, by);
    }

    /// <summary>An attack of a figure before the other's armour, somewhere between its least and its most.</summary>
    public long Attack(Figure figure)
    {
        var (least, most) =
            UsesMagic(figure) ? (Stat.MinMagicAttack, Stat.MaxMagicAttack) : (Stat.MinPhysicalAttack, Stat.MaxPhysicalAttack);
        int rolled = Dice.Roll(int.CreateSaturating(figure.Sheet[least]), int.CreateSaturating(figure.Sheet[most]));
        return rolled + figure.Sheet[Stat.AllAttack];
    }

    HurtInfo Roll(Figure attacker, SkillRow skill, Figure target)
    {
        var (mine, theirs) = (attacker.Sheet, target.Sheet);
        var info = new HurtInfo { ObjectId = target.Id };
        if (theirs[Stat.DivineShield] > 0)
        {
            (info.IsHit, info.Immuno) = (1, 1);
            return info;
        }

        // What was warned of is dodged with the feet, not by luck.
        double evading = Odds(theirs[Stat.Evade], mine[Stat.Hit] * hitWeight, theirs[Stat.EvadeRate] - mine[Stat.HitRate]);
        if (!skill.AimsAtGround && Dice.Chance(evading)) return info;

        if (skill.HealthShare > 0)
        {
            (info.IsHit, info.Damage) = (1, int.CreateSaturating(theirs[Stat.HP] * skill.HealthShare / 100));
            return info;
        }

        double damage = Damage(attacker, skill, target);
        long surer = mine[Stat.CritRate] - theirs[Stat.ImmuneCriticalRate];
        if (Dice.Chance(Odds(mine[Stat.Critical], theirs[Stat.ImmuneCritical] * steadinessWeight, surer)))
        {
            info.Crit = 1;
            damage *= Math.Max(1, criticalBlow + (mine[Stat.CritOrCrit] - theirs[Stat.ImmuneCritOrCrit]) / whole);
        }
        (info.IsHit, info.Damage) = (1, Math.Max(1, int.CreateSaturating(damage)));
        return info;
    }

    double Damage(Figure attacker, SkillRow skill, Figure target)
    {
        var (mine, theirs) = (attacker.Sheet, target.Sheet);
        var (defence, pierced, more, less) = UsesMagic(attacker)
            ? (Stat.MagicDefense, Stat.DefyMagicAttack, Stat.MagicAttackAdd, Stat.MagicAttackReduce)
            : (Stat.PhysicalDefense, Stat.DefyPhysicalAttack, Stat.PhysicalAttackAdd, Stat.PhysicalAttackReduce);
        double force = Attack(attacker) * skill.DamageFactor / 100;
        double through = (force - Math.Max(0, theirs[defence] - mine[pierced])) * (1 + (mine[more] - theirs[less]) / whole);
        double landed = Math.Max(force * leastShare, through + mine[Stat.DamageAttach] - theirs[Stat.DamageResist]);
        return landed * Get<TeamResidents>().ShareOf(attacker, target);
    }

    static bool UsesMagic(Figure figure) => figure.Sheet[Stat.MaxMagicAttack] > figure.Sheet[Stat.MaxPhysicalAttack];

    static double Odds(double pro, double contra, long rate) =>
        Math.Clamp((pro > 0 ? pro / (pro + contra) : 0) + rate / whole, 0, bestChance);
}
