/// <summary>A rank of the arena: the points that it spans, and what it brings each week.</summary>
public sealed partial class ArenaRankPrototype : BasePrototype
{
    /// <summary>0 at the top.</summary>
    [Row<ArenaRankPrototype>] public int NextId { get; private set; }

    /// <summary>The ranks of a group share a block of the reward screen.</summary>
    [Column("rankGroup")] public int GroupId { get; private set; }

    /// <summary>Fights a day.</summary>
    public int Time { get; private set; }

    /// <summary>Kind, id and amount of each.</summary>
    [Column("rankReward")] public List<List<int>> Rewards { get; private set; } = [];

    /// <summary>What one more fight costs: kind, item, its other id, count.</summary>
    [Column("item")] public List<int> Cost { get; private set; } = [];

    public int Min { get; private set; }
    public int Max { get; private set; }

    public bool Holds(int points) => points >= Min && (NextId == 0 || points <= Max);

    /// <summary>How far through the rank these points are; the top rank has no end, and is always full.</summary>
    public float ShareOf(int points) => NextId == 0 || Max <= Min ? 1 : Math.Clamp((float)(points - Min) / (Max - Min), 0, 1);
}
