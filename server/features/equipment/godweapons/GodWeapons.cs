/*
 * Connects god weapons to the general rules of growth. Each call wraps the player's kept progress
 * and the weapon table in a Growing, which checks, charges and stores a feeding. What is added
 * here are the skills that a weapon's level brings, which count both in the owner's attributes and
 * in the power shown to the client.
 */
namespace Server;

/// <summary>Lets god weapons grow on what they are fed, and gives their owner their attributes.</summary>
sealed class GodWeapons : Feature
{
    const int function = 208;

    [Table("GodWeaponSkill")]
    sealed record SkillRow([Column("idHallows")] int Group, int Level, Dictionary<Stat, long> Attribute);

    /// <summary>By weapon; one that was never fed has no entry.</summary>
    public sealed class FedWeapons { public Dictionary<int, Progress> Weapons = []; }

    /// <summary>
    /// Only fed weapons have an entry and add anything, whereas Tell also lists the unfed ones at
    /// their starting row.
    /// </summary>
    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        foreach (var progress in player.Kept<FedWeapons>().Weapons.Values) sums.Add(Attributes(Of(player), progress));
    }

    [Tells(Arrival.GodWeapons)]
    void Tell(Player player)
    {
        var (push, weapons) = (new GCPushGodWeaponInfo { Operate = 0 }, Of(player));
        foreach (var progress in weapons.All) push.AddGodWeapons(Record(weapons, progress));
        player.Send(push);
    }

    [On]
    void Feed(Player player, CGAddGodExp wish)
    {
        Get<Functions>().RequireOpen(player, function);
        var weapons = Of(player);
        // The answer names the row that the weapon stood on before, which may differ from the one
        // in the wish. Without oneLevel, feeding everything can pass several levels.
        var (before, after) = weapons.Feed(wish.TemplateID, wish.Item, wish.Type, oneLevel: false);
        player.Send(new GCAddGodExpResult { Result = 1, TemplateID = before.Row, GodWeapon = Record(weapons, after) });
    }

    /// <summary>
    /// Growing gets the kept dictionary itself, so what Feed writes there is already stored.
    /// </summary>
    Growing Of(Player player) => new(player, Tables.All<GrowthRow>(), player.Kept<FedWeapons>().Weapons);

    /// <summary>
    /// Skills add up: a weapon of level 5 has those of its group for level 5 and for each level
    /// below, on top of what its row and experience give.
    /// </summary>
    IEnumerable<KeyValuePair<Stat, long>> Attributes(Growing weapons, Progress progress)
    {
        var row = weapons.Row(progress.Row);
        var learnt = Tables.All<SkillRow>().Where(skill => skill.Group == row.Group && skill.Level <= row.Level);
        return [.. weapons.Attributes(progress), .. learnt.SelectMany(skill => skill.Attribute)];
    }

    GodWeapon Record(Growing weapons, Progress progress) => new()
    {
        TemplateID = progress.Row, Exp = progress.Exp, GroupID = weapons.Row(progress.Row).Group,
        Power = (int)Get<Power>().Of(Attributes(weapons, progress)),
    };
}
