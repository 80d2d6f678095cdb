/// <summary>A rung of one of a stone's two ladders.</summary>
public abstract partial class StoneStepPrototype : BasePrototype
{
    [Column("group")] public int GroupId { get; private set; }
    public int Level { get; private set; }

    /// <summary>0 on the last.</summary>
    public int NextId { get; private set; }

    public int Power { get; private set; }
    public Dictionary<int, int> Attribute { get; private set; } = [];

    /// <summary>For the next rung: kind, prior item, backup item, count.</summary>
    [Column("costItem")] public List<int> Cost { get; private set; } = [];
}
