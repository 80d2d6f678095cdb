/// <summary>The lists of attributes that screens show.</summary>
public enum EnumViewType
{
    PlayerPanel = 1, PlayerBase = 2, PlayerSpecial = 3, PlayerResist = 4,
    PetAttribute = 101, PetPanel = 102, PetBase = 103, PetSpecial = 104, PetResist = 105, PetForm = 200,
}

/// <summary>A line in a list of attributes. The list takes its heading and its help from its first line.</summary>
public sealed partial class AttributeViewPrototype : BasePrototype
{
    public EnumViewType Type { get; private set; }

    /// <summary>One attribute, or the two ends of a range.</summary>
    [Column("AttributeType"), Row<InitPrototype>] public List<int> AttributeType { get; private set; } = [];

    [Text] public int TypeNameId { get; private set; }
    [Column("AttributeNameId"), Text] public int AttributeNameId { get; private set; }
    [Column("TipsId"), Text] public int TipsId { get; private set; }

    public string TypeName => GetString(TypeNameId);
    public string AttributeName => GetString(AttributeNameId);
    public string Tips => GetString(TipsId);
}
