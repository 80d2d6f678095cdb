/*
 * Turns peak experience into peak levels whenever a player gains it. Climb raises the kept level
 * and writes the remainder back to the purse, and AddTo grants only the reached level's row, whose
 * AttrInfo isn't summed with earlier rows.
 */
namespace Server;

/// <summary>Turns the experience beyond the last level into peak levels, and gives what those add.</summary>
sealed class Peaks : Feature
{
    const int residentsLevel = 3;

    /// <param name="NeedExp">0 at the top.</param>
    [Table("PeakLevel")]
    sealed record PeakRow(int Level, long NeedExp, Dictionary<Stat, long> AttrInfo);

    sealed class Peak
    {
        public int Level;
    }

    Dictionary<int, PeakRow> Rows => field ??= Tables.All<PeakRow>().ToDictionary(row => row.Level);

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player || !Rows.TryGetValue(player.Kept<Peak>().Level, out var row)) return;
        sums.Set(Stat.PeakLevel, row.Level);
        sums.Add(row.AttrInfo);
    }

    [On]
    void Climb(Player player, Gained deed)
    {
        if (deed.Good is not { Kind: EnumBID.Money, Id: (int)Stat.PeakExp }) return;
        var (peak, purse) = (player.Kept<Peak>(), player.Kept<Purse>());
        // Each step pays for the level being left. With NeedExp 100 at level 0 and 150 at level 1,
        // 270 experience leads to level 2 with 20 left.
        long exp = purse[Stat.PeakExp];
        while (exp >= Rows[peak.Level].NeedExp && Rows.ContainsKey(peak.Level + 1)) exp -= Rows[peak.Level++].NeedExp;
        // At the top NeedExp is 0, so nothing stays in the purse.
        purse.Amounts[Stat.PeakExp] = Math.Min(exp, Rows[peak.Level].NeedExp);
    }

    [On]
    void Season(Player player, Seasoned deed)
    {
        if (player.IsResident && deed.Level == Get<Levels>().Highest(player.Role.Profession)) player.Kept<Peak>().Level = residentsLevel;
    }
}
