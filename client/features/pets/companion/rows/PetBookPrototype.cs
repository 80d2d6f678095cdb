using CostItem = CostItemHelper.CostItem;

/// <summary>A level of a book that collects some of the pet's forms.</summary>
public sealed partial class PetBookPrototype : BasePrototype
{
    /// <summary>Which book.</summary>
    [Column("idHandBook")] public int GroupId { get; private set; }

    public bool IsOpen { get; private set; }
    public int Level { get; private set; }

    /// <summary>0 at the top.</summary>
    [Column("next"), Row<PetBookPrototype>] public int NextId { get; private set; }

    /// <summary>What fills this level.</summary>
    [Column("levelExp")] public int Exp { get; private set; }

    [Column("petId"), Row<PetBasisPrototype>] public int[] Pets { get; private set; } = [];

    /// <summary>What it can be fed; a cost's count is the experience that one piece gives.</summary>
    public List<CostItem> Cost { get; private set; } = [];

    [Column("unlockPetLevel")] public int UnlockLevel { get; private set; }
    public Dictionary<int, int> AttributeBase { get; private set; } = [];

    /// <summary>Gained with each point of experience within this level.</summary>
    public Dictionary<int, int> AttributeLevel { get; private set; } = [];

    // How its pets stand together, in their order.
    public Vector3[] Position { get; private set; } = [];
    public Quaternion[] Rotation { get; private set; } = [];
    public Vector3[] Scale { get; private set; } = [];

    protected override void OnLoadData(XmlRow element)
    {
        Cost = GetPrototypeListNest(element, "costItem").ConvertAll(CostItem.Of);
        if (Pets is [] || Cost is []) throw new FormatException("A book needs its petId and its costItem.");
        Position = Points(element, "pos");
        Rotation = Array.ConvertAll(Points(element, "rot"), Rotations.FromAngles);
        Scale = Points(element, "sca");
    }

    Vector3[] Points(XmlRow element, string column)
    {
        var points = Array.ConvertAll(element.Text(column).Split('|'), point => GetVector3(point, ','));
        return points.Length >= Pets.Length ? points : throw new FormatException($"{column} needs a point for each pet.");
    }
}
