/// <summary>The lists of attributes that screens show.</summary>
public enum EnumViewType
{
    PlayerPanel = 1, PlayerBase = 2, PlayerSpecial = 3, PlayerResist = 4,
    PetAttribute = 101, PetPanel = 102, PetBase = 103, PetSpecial = 104, PetResist = 105, PetForm = 200,
}

/// <summary>A line in a list of attributes. The list takes its heading and its help from its first line.</summary>
public sealed class AttributeViewPrototype : BasePrototype
{
    public EnumViewType Type { get; private set; }

    /// <summary>One attribute, or the two ends of a range.</summary>
    [Row<InitPrototype>] public List<int> AttributeType { get; private set; } = [];

    [Text] public int TypeNameId { get; private set; }
    [Text] public int AttributeNameId { get; private set; }
    [Text] public int TipsId { get; private set; }

    public string TypeName => GetString(TypeNameId);
    public string AttributeName => GetString(AttributeNameId);
    public string Tips => GetString(TipsId);

    protected override void OnLoadData(XmlRow element)
    {
        Type = (EnumViewType)element.Int("type");
        AttributeType = GetPrototypeListInt(element, "AttributeType");
        TypeNameId = element.Int("typeNameId");
        AttributeNameId = element.Int("AttributeNameId");
        TipsId = element.Int("TipsId");
    }
}
