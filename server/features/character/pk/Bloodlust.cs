namespace Server;

/// <summary>Marks those who strike down peaceful players. Time in the world and incense take the mark away again.</summary>
public sealed class Bloodlust : Feature
{
    const int perKill = 92003, secondsPerPoint = 92004;     // settings
    const int atonement = 210;

    [Table("Kill")]
    sealed record BandRow(int KillMax, int BuffId);

    sealed class Guilt
    {
        public int Value;
    }

    /// <summary>Also lays the band's buff on him.</summary>
    public void Change(Player player, long by)
    {
        var (guilt, bands) = (player.Kept<Guilt>(), Tables.All<BandRow>());
        guilt.Value = (int)Math.Clamp(guilt.Value + by, 0, bands.Max(band => band.KillMax) - 1);
        int buff = bands.First(band => guilt.Value <= band.KillMax).BuffId;
        foreach (var band in bands.Where(band => band.BuffId > 0 && band.BuffId != buff)) Get<Buffs>().Take(player, band.BuffId);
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
        if (player.Kept<Guilt>().Value > 0) Change(player, 0);
    }

    /// <summary>No guilt comes of striking down a killer, or one who has drawn his own weapon by his attack mode.</summary>
    [On]
    void Judge(Player killer, Killed deed)
    {
        if (deed.Victim is not Player victim || killer.IsResident || killer.Place is not { IsCopy: false }) return;
        if (victim.Sheet[Stat.PKMode] == AttackModes.Peace && victim.Kept<Guilt>().Value == 0) Change(killer, Tables.Setting<int>(perKill));
    }

    [On]
    void Atone(Player player, ItemUsed use)
    {
        if (use.Item.TypeDetail != atonement) return;
        Require(player.Kept<Guilt>().Value > 0, Texts.PKKillValueNone);
        Change(player, -(long)use.Item.IntParam * use.Count);
        use.Done();
    }
}
