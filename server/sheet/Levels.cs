/*
 * Keeps a player's level and attributes in step with the table's rows, found by profession and
 * level. Experience comes in through Give, which counts the levels gained and passes the last one
 * to Raise; that reworks the sheet, which in turn asks AddTo for the new row's shares.
 */
namespace Server;

/// <summary>What a level takes and gives.</summary>
[Table("AttributeLevelGrow")]
public sealed record LevelRow(
    int Profession, int Level, long NeedExp, [Column("basexp")] int BaseExp, int MaxSkillExp, Dictionary<Stat, long> AttrInfo);

/// <summary>Turns experience into levels, and gives each level of a profession its attributes.</summary>
public sealed class Levels : Feature
{
    Dictionary<(int Profession, int Level), LevelRow> Rows =>
        field ??= Tables.All<LevelRow>().ToDictionary(row => (row.Profession, row.Level));

    public LevelRow RowOf(Player player) => Rows[(player.Role.Profession, player.Level)];

    public int Highest(int profession) => Rows.Keys.Where(key => key.Profession == profession).Max(key => key.Level);

    /// <summary>Lifts a character to a level without the experience.</summary>
    public void Raise(Player player, int level)
    {
        // Never lowers a level. The role has to have the new one before the rework, which reads
        // the row by it, and the refill needs the new maxima.
        int before = player.Level;
        level = Math.Min(level, Highest(player.Role.Profession));
        if (level <= before) return;
        player.Role.Level = level;
        player.Sheet.Rework();
        if (player.IsAlive) player.Sheet.Refill();
        player.Did(new Levelled(before, level));
    }

    /// <summary>What is left over at the highest level counts towards the peak levels.</summary>
    internal void Give(Player player, long gained)
    {
        var purse = player.Kept<Purse>();
        int level = player.Level, profession = player.Role.Profession;
        // Half the range at most, to leave room for what the purse already holds.
        long exp = purse[Stat.Exp] + Math.Min(gained, long.MaxValue / 2);
        // Needed follows the local level. If levels 1 and 2 need 100 and 200, 350 from nothing
        // leaves 50 at level 3; were 2 the highest, the purse would keep 200 and 50 would become
        // peak experience.
        while (exp >= Needed() && Rows.ContainsKey((profession, level + 1)))
        {
            exp -= Needed();
            level++;
        }
        purse.Amounts[Stat.Exp] = Math.Min(exp, Needed());
        if (level > player.Level) Raise(player, level);
        if (exp > Needed()) player.Trade(get: Goods.Money(Stat.PeakExp, exp - Needed()));

        long Needed() => Rows[(profession, level)].NeedExp;
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player { Role: var role } player) return;
        var row = RowOf(player);
        sums.Set(Stat.Level, role.Level);
        sums.Set(Stat.Profession, role.Profession);
        sums.Set(Stat.Sex, role.Sex);
        sums.Add(row.AttrInfo);
    }
}
