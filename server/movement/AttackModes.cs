namespace Server;

/// <summary>A player has chosen another attack mode.</summary>
sealed record ChoseAttackMode(int Mode, int Former) : Deed;

/// <summary>Keeps whom each player may attack, and the camp that follows from it.</summary>
sealed class AttackModes : Feature
{
    /// <summary>Rows of the modes that everybody has; an identity's has its number.</summary>
    public const int Peace = 1, WarGroup = 2, Free = 3;

    const int everybody = 3, identities = 4;        // groups of modes
    const int neutralGround = 20;

    /// <param name="Group">Peace, war group, everybody, or an identity's.</param>
    /// <param name="CoolTime">Seconds until the next change.</param>
    [Table("PkMode")]
    sealed record ModeRow(int Id, int Group, int Camp, float CoolTime);

    [Table("SceneMap")]
    sealed record ZoneRow(
        [Column("type")] int SceneType, [Column("transitSceneId")] int Scene,
        [Column("planeCenter")] Vector2 Centre, [Column("planeRadius")] float Radius);

    sealed class AttackMode
    {
        public int Mode = Peace;
        public long NextChange;
    }

    /// <summary>Changes his mode at once, whatever he is doing.</summary>
    public void Put(Player player, int mode)
    {
        player.Kept<AttackMode>().Mode = mode;
        player.Sheet.Rework();
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        var mode = ModeOf(player);
        sums.Set(Stat.PKMode, mode.Id);
        int? side = Armies.PostOf(player)?.Camp ?? Get<Sieges>().CampOf(player) ?? Get<ArenaFights>().CampOf(player);
        sums.Set(Stat.Camp, side ?? mode.Camp);
    }

    [On]
    void Change(Player player, CGChangeAttackState wish)
    {
        var (kept, wanted) = (player.Kept<AttackMode>(), Tables.Get<ModeRow>(wish.State));
        Require(IsHis(player, wanted), Refusal.NoClick);
        Require(Clock.Now >= kept.NextChange, Texts.PkModeCoolTime, (long)Math.Ceiling((kept.NextChange - Clock.Now) / 1000.0));
        Require(ModeOf(player).Group < everybody || !IsOnNeutralGround(player), Texts.AttackMode_InNeutralScene_NotChange);
        Require(player.Sheet[Stat.FightState] == 0, Texts.AttackMode_InFight_NotChange);
        int former = ModeOf(player).Id;
        (kept.Mode, kept.NextChange) = (wanted.Id, Clock.In(wanted.CoolTime));
        player.Send(new GCChangeAttackState { Result = 1, State = wanted.Id });
        player.Did(new ChoseAttackMode(wanted.Id, former));
    }

    /// <summary>Who leaves an identity leaves its mode too.</summary>
    ModeRow ModeOf(Player player) =>
        Tables.Find<ModeRow>(player.Kept<AttackMode>().Mode) is { } mode && IsHis(player, mode) ? mode : Tables.Get<ModeRow>(Peace);

    static bool IsHis(Player player, ModeRow mode) => mode.Group != identities || mode.Id == player.Kept<Identity>().Camp;

    bool IsOnNeutralGround(Player player) => Tables.All<ZoneRow>().Any(zone =>
        zone.SceneType == neutralGround && zone.Scene == player.Place?.Scene.Id && player.DistanceTo(zone.Centre) <= zone.Radius);
}
