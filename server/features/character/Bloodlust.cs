/*
 * Keeps a count of guilt for each player and lays a buff on him according to the band it falls in.
 * Hurt events record who began a fight, and a kill adds guilt only if the killer was the beginner.
 * Changes of the count go through Change, which keeps it in range and exchanges the buffs. A timer
 * takes points away one by one, and incense takes several at once.
 */
namespace Server;

/// <summary>Marks those who strike down peaceful players. Time in the world and incense take the mark away again.</summary>
public sealed class Bloodlust : Feature
{
    const int perKill = 92003, secondsPerPoint = 92004;     // settings
    const int atonement = 210;
    const int quarrelSeconds = 30;

    [Table("Kill")]
    sealed record BandRow(int KillMin, int KillMax, int BuffId);

    sealed class Guilt
    {
        public int Value;
    }

    /// <summary>Who has begun a fight with a player, and until when that counts.</summary>
    sealed class Quarrels
    {
        public readonly Dictionary<long, long> BegunBy = [];
    }

    /// <summary>Also lays the band's buff on him.</summary>
    public void Change(Player player, long by)
    {
        var (guilt, bands) = (player.Kept<Guilt>(), Tables.All<BandRow>());
        // The sum is a long, so a large change can't overflow before it is clamped. With a highest
        // KillMax of 1000 the value stays within 0 and 999, so a band is always found below.
        guilt.Value = (int)Math.Clamp(guilt.Value + by, 0, bands.Max(band => band.KillMax) - 1);
        int buff = bands.First(band => guilt.Value <= band.KillMax).BuffId;
        foreach (var band in bands.Where(band => band.BuffId > 0 && band.BuffId != buff)) Get<Buffs>().Take(player, band.BuffId);
        // More guilt renews the buff and its time; less leaves a fitting buff running. At value 5
        // and 60 seconds a point it lasts 360 seconds, one interval more than there are points.
        if (buff > 0 && (by > 0 || !Get<Buffs>().Has(player, buff)))
            Get<Buffs>().Give(player, buff, seconds: (guilt.Value + 1) * Tables.Setting<int>(secondsPerPoint));
    }

    protected internal override void Start() => Clock.Every(Tables.Setting<int>(secondsPerPoint), () =>
    {
        foreach (var player in World.Players.Where(player => player.Sheet[Stat.KillValue] > 0)) Change(player, -1);
    });

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is Player player) sums.Set(Stat.KillValue, player.Kept<Guilt>().Value);
    }

    [On]
    void Arrive(Player player, Entered deed)
    {
        // A change of 0 leaves the value alone and gives the buff only if it is missing.
        if (player.Kept<Guilt>().Value > 0) Change(player, 0);
    }

    [On]
    void Quarrel(Player victim, Hurt deed)
    {
        if (deed.By is not Player attacker || attacker == victim) return;
        // Striking back doesn't make the victim the beginner. If A hits B and B answers 10 seconds
        // later, A stays the beginner, for 30 seconds from that answer.
        var (beginner, other) = HasBegun(victim, attacker) ? (victim, attacker) : (attacker, victim);
        other.Note<Quarrels>().BegunBy[beginner.Id] = Clock.In(quarrelSeconds);
    }

    /// <summary>No guilt comes of defending oneself, of striking down a killer, or of the identities' feud.</summary>
    [On]
    void Judge(Player killer, Killed deed)
    {
        if (deed.Victim is not Player victim || killer.IsResident || killer.Place is not { IsCopy: false }) return;
        if (!HasBegun(killer, victim) || victim.Kept<Guilt>().Value > 0 || IsInIdentity(killer) && IsInIdentity(victim)) return;
        Change(killer, Tables.Setting<int>(perKill));
    }

    [On]
    void Atone(Player player, ItemUsed use)
    {
        if (use.Item.TypeDetail != atonement) return;
        Require(player.Kept<Guilt>().Value > 0, Texts.PKKillValueNone);
        // Multiplied as a long to avoid overflow. Incense worth more than his guilt brings it to
        // 0, not below.
        Change(player, -(long)use.Item.IntParam * use.Count);
        use.Done();
    }

    bool HasBegun(Player beginner, Player other) => other.Note<Quarrels>().BegunBy.GetValueOrDefault(beginner.Id) > Clock.Now;

    static bool IsInIdentity(Player player) => player.Sheet[Stat.PKMode] == player.Kept<Identity>().Camp;
}
