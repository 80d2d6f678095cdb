/// <summary>A band of kill values: what those in it have to bear, and the colour of their names.</summary>
public sealed partial class KillPrototype : BasePrototype
{
    public int killMin { get; private set; }
    public int killMax { get; private set; }
    [Row<BuffPrototype>] public int buffId { get; private set; }
    public string color { get; private set; } = "";
}
