/// <summary>A step of the world's level; the highest one is the most that a character can reach.</summary>
public sealed partial class WorldLevelPrototype : BasePrototype
{
    public int maxLevel { get; private set; }
    public int time { get; private set; }
    public float expAdd { get; private set; }
}
