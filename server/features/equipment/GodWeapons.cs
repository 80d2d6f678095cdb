/*
 * Raises god weapons by feeding them items and derives attributes and power from the level
 * reached. Progress is kept per weapon group, and Of supplies a starting record for one that was
 * never fed. Feed works out the whole meal first, then pays for it, stores the new progress and
 * reports it. AddTo and Record both draw on Attributes, so the power shown matches what the owner
 * gets.
 */
namespace Server;

/// <summary>A player has fed a god weapon, which now has that level.</summary>
public sealed record FedGodWeapon(int Group, int Level) : Deed;

/// <summary>Lets god weapons grow on what they are fed, and gives their owner their attributes.</summary>
sealed class GodWeapons : Feature
{
    const int function = 208, once = 0, all = 1;

    /// <param name="Food">Bound item, free item, and the experience that one gives.</param>
    [Table("GodWeapon")]
    sealed record LevelRow(
        int Id, [Column("idHallows")] int Group, int Level, int Next, [Column("unlockID")] int Prior, int UnlockChaLevel,
        [Column("unlockVIP")] int UnlockVip, bool IsOpen, int LevelExp, Dictionary<Stat, long> AttributeBase,
        Dictionary<Stat, long> AttributeLevel, [Column("costItem")] int[][] Food);

    [Table("GodWeaponSkill")]
    sealed record SkillRow(int Id, [Column("idHallows")] int Group, int Level, Dictionary<Stat, long> Attribute);

    /// <summary>
    /// Row is the id of a LevelRow, and Exp counts only from the start of that level.
    /// </summary>
    sealed record Progress(int Row, int Exp);

    /// <summary>By weapon; one that was never fed has no entry.</summary>
    sealed class FedWeapons { public Dictionary<int, Progress> Weapons = []; }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        foreach (var progress in player.Kept<FedWeapons>().Weapons.Values) sums.Add(Attributes(progress));
    }

    /// <summary>Clients need a record of every weapon, to feed it and to lock the next.</summary>
    [Tells(Arrival.GodWeapons)]
    void Tell(Player player)
    {
        var push = new GCPushGodWeaponInfo { Operate = 0 };
        foreach (int group in Tables.All<LevelRow>().Where(row => row.IsOpen).Select(row => row.Group).Distinct())
            push.AddGodWeapons(Record(Of(player, group)));
        player.Send(push);
    }

    [On]
    void Feed(Player player, CGAddGodExp wish)
    {
        Get<Functions>().RequireOpen(player, function);
        var asked = Tables.Get<LevelRow>(wish.TemplateID);
        Require(asked.IsOpen && wish.Type is once or all);

        // A quick second click still names the level before.
        var before = Of(player, asked.Group);
        var (row, exp) = (Tables.Get<LevelRow>(before.Row), before.Exp);
        Require(row.Next != 0, Texts.GrowthAtTop);
        Require(IsUnlocked(player, row));
        int eaten = 0;
        // Only counts here; payment follows in one sum. Food is looked up anew for each item,
        // since the next level may not accept it. One item can lift several levels: with 80
        // experience, a gain of 200 and needs of 100 and 150, two levels pass and 30 remain.
        do
        {
            exp += Need(Food(row, wish.Item))[2];
            eaten++;
            while (row.Next != 0 && exp >= row.LevelExp) (exp, row) = (exp - row.LevelExp, Tables.Get<LevelRow>(row.Next));
        }
        // CanPay is asked for the whole meal so far plus one, because nothing has been taken yet.
        while (wish.Type == all && row.Next != 0 && IsUnlocked(player, row) && Food(row, wish.Item) is not null
            && player.CanPay(Goods.Item(wish.Item, eaten + 1)));
        player.Trade(pay: Goods.Item(wish.Item, eaten));

        // The top level keeps no experience, so Attributes adds no growth there beyond the base.
        var after = player.Kept<FedWeapons>().Weapons[row.Group] = new(row.Id, row.Next == 0 ? 0 : exp);
        player.Send(new GCAddGodExpResult { Result = 1, TemplateID = before.Row, GodWeapon = Record(after) });
        player.Did(new FedGodWeapon(row.Group, row.Level));
    }

    /// <summary>
    /// Null if this level doesn't take the item.
    /// </summary>
    static int[]? Food(LevelRow row, int item) => Array.Find(row.Food, entry => entry[0] == item);

    /// <summary>
    /// The starting record isn't stored. It needs an open row in the group, or First throws.
    /// </summary>
    Progress Of(Player player, int group) => player.Kept<FedWeapons>().Weapons.GetValueOrDefault(group)
        ?? new(Tables.All<LevelRow>().First(row => row.Group == group && row.IsOpen).Id, 0);

    /// <summary>
    /// A prior row of the same weapon, or none, sets no condition. One of another weapon demands
    /// that this weapon has reached at least that row's level.
    /// </summary>
    bool IsUnlocked(Player player, LevelRow row) => player.Level >= row.UnlockChaLevel && player.Sheet[Stat.VIPLevel] >= row.UnlockVip
        && (Tables.Find<LevelRow>(row.Prior) is not { } prior || prior.Group == row.Group
            || Tables.Get<LevelRow>(Of(player, prior.Group).Row).Level >= prior.Level);

    IEnumerable<KeyValuePair<Stat, long>> Attributes(Progress progress)
    {
        var row = Tables.Get<LevelRow>(progress.Row);
        // Growth counts per point of experience: a gain of 2 at 30 experience adds 60 to the base.
        var grown = row.AttributeLevel.Select(gain => KeyValuePair.Create(gain.Key, gain.Value * progress.Exp));
        // Skills of all levels up to the present one add up, so a stat may occur several times in
        // the result and has to be summed.
        var learnt = Tables.All<SkillRow>().Where(skill => skill.Group == row.Group && skill.Level <= row.Level);
        return [.. row.AttributeBase, .. grown, .. learnt.SelectMany(skill => skill.Attribute)];
    }

    GodWeapon Record(Progress progress) => new()
    {
        TemplateID = progress.Row, Exp = progress.Exp, GroupID = Tables.Get<LevelRow>(progress.Row).Group,
        Power = (int)Get<Power>().Of(Attributes(progress)),
    };
}
