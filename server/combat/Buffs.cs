namespace Server;

/// <summary>A buff: what it does, and for how long.</summary>
/// <param name="LastTime">Milliseconds.</param>
/// <param name="Hurts">Each second, in per cent of its giver's attack.</param>
/// <param name="Heals">Each second, in per cent of the most that its bearer can have of <paramref name="AttrId"/>.</param>
[Table("Buff")]
public sealed record BuffRow(
    int Id, int Level, [Column("superType")] int Group, bool ReplaceByOrigin, int LastTime, bool MaintainInDead, bool CanMove,
    bool CanUseSkill, int EffectType, int[] EffectTypeParam, Stat AttrId, int Hurts, int Heals,
    [Column("attrInfo")] Dictionary<Stat, long> Gains)
{
    const int control = 2, shield = 3;

    public bool IsControl => EffectType == control;

    /// <summary>How much harm it takes for its bearer.</summary>
    public int Shield => EffectType == shield ? EffectTypeParam.FirstOrDefault() : 0;
}

/// <summary>Puts buffs on figures, lets them work, and ends them: clients never do that by themselves.</summary>
public sealed class Buffs : Feature
{
    const int all = 1, added = 2, removed = 3;

    /// <summary>Or a team could keep a boss from ever striking.</summary>
    const double bossShareOfControl = .5;

    sealed record Buff(BuffRow Row, long Guid, long Ends, Figure Giver)
    {
        public long Shield { get; set; } = Row.Shield;
        public Alarm? Pulse { get; set; }

        public BuffInfo Record() => new() { Guid = Guid, BuffId = Row.Id, DeleteTime = Ends };
    }

    sealed class Borne
    {
        /// <summary>Replaced, never changed.</summary>
        public Buff[] All = [];
    }

    public bool Has(Figure figure, int buffId) => Array.Exists(On(figure), buff => buff.Row.Id == buffId);

    /// <summary>How much of an attribute will go with the buffs that a figure has now.</summary>
    public static long GainOf(Figure figure, Stat stat) => On(figure).Sum(buff => buff.Row.Gains.GetValueOrDefault(stat));

    /// <summary>Starts a buff, or starts it anew.</summary>
    /// <param name="seconds">Instead of the time in its row.</param>
    /// <returns>False for the dead, for whom no stun reaches now, and where a stronger one of its kind keeps it off.</returns>
    public bool Give(Figure figure, int buffId, Figure? giver = null, double? seconds = null)
    {
        var row = Tables.Get<BuffRow>(buffId);
        if (row.IsControl && buffId != Casts.OffGuard && (figure.IsBuilding || Get<Casts>().IsUnshaken(figure))) return false;
        if (!figure.IsAlive && !row.MaintainInDead || Array.Exists(On(figure), running => IsStronger(running, row))) return false;
        End(figure, other => other.Row != row && row.ReplaceByOrigin && other.Row.Group == row.Group);
        if (row.IsControl) figure.Stop();

        double lasts = (seconds ?? row.LastTime / 1000.0) * (row.IsControl && (figure.IsBoss || figure.IsBuilding) ? bossShareOfControl : 1);
        var buff = new Buff(row, Places.NextId(), Clock.In(lasts), giver ?? figure);
        Array.Find(On(figure), old => old.Row == row)?.Pulse?.Cancel();
        Keep(figure, [.. On(figure).Where(old => old.Row != row), buff]);
        figure.Show(Message(figure, added, [buff]));
        if (row.IsControl) Get<Casts>().Interrupt(figure);      // his client has heard why
        if (row.Hurts > 0 || row.Heals > 0) buff.Pulse = Clock.Every(1, () => Work(figure, buff));
        Clock.At(buff.Ends + 1, () => End(figure, other => other.Guid == buff.Guid));       // after its last pulse
        return true;
    }

    public void Take(Figure figure, int buffId) => End(figure, buff => buff.Row.Id == buffId);

    /// <summary>Ends all but those that outlast death.</summary>
    public void Clear(Figure figure) => End(figure, static buff => !buff.Row.MaintainInDead);

    /// <summary>Nothing goes on in who is gone: his character may be back as another figure, or deleted.</summary>
    [On]
    static void Leave(Player player, LoggedOut deed)
    {
        foreach (var buff in On(player)) buff.Pulse?.Cancel();
        player.Note<Borne>().All = [];
    }

    /// <summary>Lets shields take a harm, the newest first, as that is the one a client shows; gives what gets through.</summary>
    internal long Absorb(Figure figure, long harm)
    {
        foreach (var buff in On(figure).Reverse().Where(buff => buff.Shield > 0 && harm > 0))
        {
            long taken = Math.Min(harm, buff.Shield);
            Call.Undo(() => buff.Shield += taken);
            (buff.Shield, harm) = (buff.Shield - taken, harm - taken);
            TellShield(figure, buff);
            if (buff.Shield == 0) Take(figure, buff.Row.Id);
        }
        return harm;
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        foreach (var buff in On(figure))
        {
            sums.AddPassing(buff.Row.Gains);
            if (!buff.Row.CanMove) sums.Set(Stat.CanMove, 0);
            if (!buff.Row.CanUseSkill) sums.Set(Stat.CanUseSkill, 0);
        }
    }

    protected internal override void Describe(PBCharacterInfo record, Figure figure, Player viewer)
    {
        if (viewer == figure) return;       // his own entity outlives the scene, buffs and all
        foreach (var buff in On(figure)) record.AddBuffInfo(buff.Record());
    }

    [Tells(Arrival.Buffs)]
    static void Tell(Player player)
    {
        player.Send(Message(player, all, On(player)));
        TellShields(player);
    }

    void Work(Figure figure, Buff buff)
    {
        if (!figure.IsPresent) return;
        var (row, sheet) = (buff.Row, figure.Sheet);
        var stat = row.AttrId == Stat.MP ? Stat.MP : Stat.HP;
        long gain = row.Hurts > 0
            ? -Math.Max(1, (long)(Get<Blows>().Attack(buff.Giver) * row.Hurts / 100 * Get<TeamResidents>().ShareOf(buff.Giver, figure)))
            : Math.Max(1, sheet[stat == Stat.MP ? Stat.MaxMP : Stat.MaxHP] * row.Heals / 100);
        figure.Show(new GCPushBuffDamage
        {
            Guid = figure.Id, BuffID = row.Id, Damage = int.CreateSaturating(gain), Attr = (int)stat, FromID = buff.Giver.Id,
        });
        if (gain < 0) Get<Blows>().Hurt(figure, -gain, buff.Giver);
        else sheet[stat] += gain;
    }

    /// <summary>One that a weaker of its kind, say his pet's, doesn't take the place of.</summary>
    static bool IsStronger(Buff running, BuffRow row) => row.ReplaceByOrigin && running.Row.Group == row.Group
        && (row.Shield > 0 ? running.Shield > row.Shield : running.Row.Level > row.Level);

    void End(Figure figure, Predicate<Buff> which)
    {
        var ended = Array.FindAll(On(figure), which);
        if (ended.Length == 0) return;
        foreach (var buff in ended) buff.Pulse?.Cancel();
        Keep(figure, Array.FindAll(On(figure), buff => !which(buff)));
        figure.Sheet.Push();        // a client lets nobody run on whose sheet still forbids it
        figure.Show(Message(figure, removed, ended));
        if (Array.Exists(ended, static buff => buff.Row.Shield > 0)) TellShields(figure);       // a client has one bar for all
    }

    static void Keep(Figure figure, Buff[] now)
    {
        figure.Note<Borne>().All = now;
        figure.Sheet.Rework();
    }

    static Buff[] On(Figure figure) => figure.Note<Borne>().All;

    static void TellShields(Figure figure)
    {
        foreach (var buff in On(figure).Where(buff => buff.Shield > 0)) TellShield(figure, buff);
    }

    static void TellShield(Figure figure, Buff buff) =>
        (figure as Player)?.Send(new GCPushShieldHp { Guid = figure.Id, BuffId = buff.Row.Id, Hp = (int)buff.Shield });

    static GCBuffInfo Message(Figure figure, int operation, Buff[] buffs)
    {
        var message = new GCBuffInfo { Guid = figure.Id, Operate = operation };
        foreach (var buff in buffs) message.AddBuffInfo(buff.Record());
        return message;
    }
}
