using CostItem = CostItemHelper.CostItem;

/// <summary>One level of something that grows on what it is fed: a god weapon, a fashion, wings, an appellation.</summary>
public abstract partial class GrowthPrototype : BasePrototype
{
    /// <summary>Which of them.</summary>
    [Column("idHallows")] public int Group { get; private set; }

    public int Level { get; private set; }

    /// <summary>0 at the top.</summary>
    [Column("next")] public int NextId { get; private set; }

    [Model] public string Model { get; private set; } = "";
    [Column("effect"), Row<ParticelPrototype>] public int[] Effects { get; private set; } = [];

    /// <summary>A level of another group that must be reached first.</summary>
    [Column("unlockID")] public int UnlockId { get; private set; }

    [Column("unlockChaLevel")] public int UnlockLevel { get; private set; }
    [Column("unlockVIP")] public int UnlockVip { get; private set; }
    public bool IsOpen { get; private set; }

    /// <summary>What fills this level.</summary>
    [Column("levelExp")] public long Exp { get; private set; }

    public Dictionary<int, int> AttributeBase { get; private set; } = [];

    /// <summary>Gained with each point of experience within this level.</summary>
    public Dictionary<int, int> AttributeLevel { get; private set; } = [];

    /// <summary>What it can be fed; a cost's count is the experience that one piece gives.</summary>
    public List<CostItem> Cost { get; private set; } = [];

    public Vector3 Position { get; private set; }
    public Quaternion Rotation { get; private set; }

    /// <summary>Each open group of a table at the row that it has reached, or at its first.</summary>
    public static List<T> Reached<T>(IEnumerable<T> table, Func<int, int?> rowOfGroup) where T : GrowthPrototype =>
    [
        .. table.Where(row => row.IsOpen).GroupBy(row => row.Group)
            .Select(levels => levels.FirstOrDefault(row => row.PrototypeId == rowOfGroup(levels.Key)) ?? levels.First()),
    ];

    public bool Eats(int item) => item > 0 && NextId != 0 && Cost.Exists(cost => cost.Takes(item));

    /// <summary>What it gives with so much experience; an attribute may come twice.</summary>
    public IEnumerable<KeyValuePair<int, int>> Grown(int exp) =>
        [.. AttributeBase, .. AttributeLevel.Select(gain => KeyValuePair.Create(gain.Key, gain.Value * exp))];

    /// <summary>Why it is locked for the player; empty when it isn't.</summary>
    /// <param name="prior">The row of <see cref="UnlockId"/>.</param>
    /// <param name="reached">A group's current row.</param>
    public string LockOf(GrowthPrototype? prior, Func<int, GrowthPrototype?> reached)
    {
        var user = EntityManager.User;
        if (prior is not null && prior.Group != Group && reached(prior.Group)?.Level < prior.Level)
            return Lang.GodWeaponNeedsPrior.With(prior.Name, prior.Level);
        if ((user?.VIPLevel ?? 0) < UnlockVip) return Lang.GodWeaponNeedsVip.With(UnlockVip);
        bool tooYoung = (user?.GetIntAttribute((int)EnumAttributeType.Level) ?? 0) < UnlockLevel;
        return tooYoung ? Lang.Level_Unlock_Condition.With(UnlockLevel) : "";
    }

    protected override void OnLoadData(XmlRow element)
    {
        Cost = GetPrototypeListNest(element, "costItem").ConvertAll(CostItem.Of);
        Position = GetVector3(element, "pos", ',');
        Rotation = GetQuaternion(element, "rot", ',');
    }
}
