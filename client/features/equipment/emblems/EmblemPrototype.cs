/// <summary>A level of an emblem. The first row of a group also stands for the emblem before it is active.</summary>
public sealed partial class EmblemPrototype : BasePrototype
{
    /// <summary>0 on the top level.</summary>
    [Row<EmblemPrototype>] public int NextId { get; private set; }

    public int GroupId { get; private set; }
    public int Level { get; private set; }

    /// <summary>For the next level: kind, prior item, backup item, count.</summary>
    [Column("costItem")] public List<int> Cost { get; private set; } = [];

    /// <summary>For activating it, written like <see cref="Cost"/>.</summary>
    [Column("unlockItem")] public List<int> Unlock { get; private set; } = [];

    public List<EmblemStoneData> Stones { get; private set; } = [];
    public Dictionary<int, int> Attribute { get; private set; } = [];
    public int Power { get; private set; }

    protected override void OnLoadData(XmlRow element) => Stones = [.. element.Text("stone1").Split('|').Select(EmblemStoneData.Parse)];
}
