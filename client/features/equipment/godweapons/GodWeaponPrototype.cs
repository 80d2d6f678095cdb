using CostItem = CostItemHelper.CostItem;

/// <summary>One level of a god weapon.</summary>
public sealed class GodWeaponPrototype : BasePrototype
{
    /// <summary>Which weapon.</summary>
    public int Group { get; private set; }

    public int Level { get; private set; }

    /// <summary>0 at the top.</summary>
    [Row<GodWeaponPrototype>] public int NextId { get; private set; }

    [Model] public string Model { get; private set; } = "";
    [Row<ParticelPrototype>] public List<int> Effects { get; private set; } = [];

    /// <summary>A level of another weapon that must be reached first.</summary>
    [Row<GodWeaponPrototype>] public int UnlockId { get; private set; }

    public int UnlockLevel { get; private set; }
    public int UnlockVip { get; private set; }
    public bool IsOpen { get; private set; }

    /// <summary>What fills this level.</summary>
    public long Exp { get; private set; }

    public Dictionary<int, int> AttributeBase { get; private set; } = [];

    /// <summary>Gained with each point of experience within this level.</summary>
    public Dictionary<int, int> AttributeLevel { get; private set; } = [];

    /// <summary>What it can be fed; a cost's count is the experience that one piece gives.</summary>
    public List<CostItem> Cost { get; private set; } = [];

    public Vector3 Position { get; private set; }
    public Quaternion Rotation { get; private set; }

    public static GodWeaponPrototype? Of(int id) => id == 0 ? null : PrototypeManager.Instance.GetPrototype<GodWeaponPrototype>(id);

    protected override void OnLoadData(XmlRow element)
    {
        Group = XmlUtil.GetAttribute<int>(element, "idHallows");
        Level = XmlUtil.GetAttribute<int>(element, "level");
        NextId = XmlUtil.GetAttribute<int>(element, "next");
        Model = XmlUtil.GetAttribute<string>(element, "model");
        Effects = GetPrototypeList(element, "effect", '|');
        UnlockId = XmlUtil.GetAttribute<int>(element, "unlockID");
        UnlockLevel = XmlUtil.GetAttribute<int>(element, "unlockChaLevel");
        UnlockVip = XmlUtil.GetAttribute<int>(element, "unlockVIP");
        IsOpen = XmlUtil.GetAttribute<int>(element, "isOpen") > 0;
        Exp = XmlUtil.GetAttribute<long>(element, "levelExp");
        AttributeBase = GetPrototypeIntDictionary(element, "attributeBase");
        AttributeLevel = GetPrototypeIntDictionary(element, "attributeLevel");
        Cost = GetPrototypeListNest(element, "costItem").ConvertAll(CostItem.Of);
        Position = GetVector3(element, "pos", ',');
        Rotation = GetQuaternion(element, "rot", ',');
    }
}
