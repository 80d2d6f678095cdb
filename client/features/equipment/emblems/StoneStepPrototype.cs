/// <summary>A rung of one of a stone's two ladders.</summary>
public abstract class StoneStepPrototype : BasePrototype
{
    public int GroupId { get; private set; }
    public int Level { get; private set; }

    /// <summary>0 on the last.</summary>
    public int NextId { get; private set; }

    public int Power { get; private set; }
    public Dictionary<int, int> Attribute { get; private set; } = [];

    /// <summary>For the next rung: kind, prior item, backup item, count.</summary>
    public List<int> Cost { get; private set; } = [];

    protected override void OnLoadData(XmlRow element)
    {
        GroupId = element.Int("group");
        Level = element.Int("level");
        NextId = element.Int("nextId");
        Power = element.Int("power");
        Attribute = GetPrototypeIntDictionary(element, "attribute");
        Cost = GetPrototypeListInt(element, "costItem");
    }
}
