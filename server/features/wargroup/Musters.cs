namespace Server;

/// <summary>Brings a war group's residents into its instances, and makes them and the foes there a match for a player's level.</summary>
sealed class Musters : Feature
{
    const int highestLevel = 100;       // the rows above are bosses'

    [Table("MonsterAttr")]
    sealed record PlainRow(int Id, Dictionary<Stat, long> BaseProto);

    sealed class Strength
    {
        public bool IsSummoned;
        public int Level;
        public double Health, Force;
    }

    /// <summary>Those who are about and have nothing to do come first, then those who are never in the world.</summary>
    public List<Player> Summon(WarGroup group, Place place, int most, Vector2 at, float radius)
    {
        List<Player> called = [.. group.Members.OrderBy(member => World.Find(member.Id) is null)
            .Select(member => Server.Players.Character(place.Realm, member.Id)).OfType<Player>().Where(IsFree).Take(most)];
        foreach (var resident in called)
        {
            resident.Note<Strength>().IsSummoned = true;
            resident.Enter(place, Dice.Around(at, radius));
            resident.Sheet.Refill();
        }
        return called;
    }

    /// <summary>Its health and its blows become so many times those of a plain monster of that level.</summary>
    public static void Match(Figure figure, int level, double health, double force = 1)
    {
        var strength = figure.Note<Strength>();
        (strength.Level, strength.Health, strength.Force) = (level, health, force);
        figure.Sheet.Rework();
        figure.Sheet.Refill();
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure.Note<Strength>() is not { Level: > 0 } strength) return;
        var plain = Tables.All<PlainRow>().Where(row => row.Id <= Math.Min(strength.Level, highestLevel)).MaxBy(row => row.Id)!;
        foreach (var (stat, value) in plain.BaseProto)
        {
            double factor =
                stat switch { Stat.MaxHP => strength.Health, Stat.MinPhysicalAttack or Stat.MaxPhysicalAttack => strength.Force, _ => 1 };
            sums.Set(stat, (long)(value * factor));
        }
        sums.Set(Stat.MaxMagicAttack, 0);
        if (figure is Npc) sums.Set(Stat.Level, strength.Level);
    }

    /// <summary>Who was never in the world isn't to stay there when the instance sends him back.</summary>
    [On]
    void Dismiss(Player player, LeftInstance deed)
    {
        if (player.Note<Strength>() is not { IsSummoned: true } strength) return;
        (strength.IsSummoned, strength.Level) = (false, 0);
        if (World.Find(player.Id) != player) Call.Then(player.Remove);
    }

    bool IsFree(Player player) => player.IsResident
        && (World.Find(player.Id) is null
            || player is { Place.IsCopy: false, IsAlive: true, IsBusy: false } && Get<Teams>().Of(player) is null);
}
