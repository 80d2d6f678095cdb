namespace Server;

/// <summary>One level of something that grows on what it is fed; the tables of the looks have the same columns.</summary>
/// <param name="Food">Bound item, free item, and the experience that one gives.</param>
/// <param name="Exterior">Fashions of which he must own one, like <paramref name="Wings"/>.</param>
[Table("GodWeapon")]
sealed record GrowthRow(
    int Id, [Column("idHallows")] int Group, int Level, int Next, [Column("unlockID")] int Prior, int UnlockChaLevel,
    [Column("unlockVIP")] int UnlockVip, bool IsOpen, int LevelExp, Dictionary<Stat, long> AttributeBase,
    Dictionary<Stat, long> AttributeLevel, [Column("costItem")] int[][] Food, int[] Exterior, int[] Wings);

sealed record Progress(int Row, int Exp);

/// <summary>How far a player's groups of one table have grown, and how they are fed.</summary>
/// <param name="kept">By group; one that was never fed has no entry.</param>
sealed class Growing(Player player, IReadOnlyList<GrowthRow> rows, Dictionary<int, Progress> kept)
{
    const int once = 0, all = 1;

    /// <summary>Clients need a record of every group, to feed it and to lock the next.</summary>
    public IEnumerable<Progress> All => rows.Where(row => row.IsOpen).Select(row => row.Group).Distinct().Select(Of);

    public GrowthRow Row(int id) => Need(rows.FirstOrDefault(row => row.Id == id), Refusal.NoClick);

    public IEnumerable<KeyValuePair<Stat, long>> Attributes(Progress progress)
    {
        var row = Row(progress.Row);
        return [.. row.AttributeBase, .. row.AttributeLevel.Select(gain => KeyValuePair.Create(gain.Key, gain.Value * progress.Exp))];
    }

    /// <summary>Feeds one item, or all that he has; with <paramref name="oneLevel"/> only until the level rises.</summary>
    public (Progress Before, Progress After) Feed(int rowId, int item, int type, bool oneLevel)
    {
        var asked = Row(rowId);
        Require(asked.IsOpen && type is once or all, Refusal.NoClick);
        // A quick second click still names the level before.
        var before = Of(asked.Group);
        var (row, exp) = (Row(before.Row), before.Exp);
        Require(row.Next != 0, Texts.GrowthAtTop);
        Require(IsUnlocked(row), Refusal.NoClick);
        int eaten = 0;
        do
        {
            exp += Need(Food(row, item), Texts.PetItemOfOtherStage)[2];
            eaten++;
            while (row.Next != 0 && exp >= row.LevelExp) (exp, row) = (exp - row.LevelExp, Row(row.Next));
        }
        while (type == all && !(oneLevel && row.Id != before.Row) && row.Next != 0 && IsUnlocked(row) && Food(row, item) is not null
            && player.CanPay(Goods.Item(item, eaten + 1)));
        player.Trade(pay: Goods.Item(item, eaten));
        return (before, kept[row.Group] = new(row.Id, row.Next == 0 ? 0 : exp));
    }

    static int[]? Food(GrowthRow row, int item) => Array.Find(row.Food, entry => entry[0] == item);

    Progress Of(int group) => kept.GetValueOrDefault(group) ?? new(rows.First(row => row.Group == group && row.IsOpen).Id, 0);

    bool IsUnlocked(GrowthRow row) => player.Level >= row.UnlockChaLevel && player.Sheet[Stat.VIPLevel] >= row.UnlockVip
        && (row.Prior == 0 || Row(row.Prior) is var prior && (prior.Group == row.Group || Row(Of(prior.Group).Row).Level >= prior.Level));
}
