/// <summary>A step of the world's level; the highest one is the most that a character can reach.</summary>
public sealed class WorldLevelPrototype : BasePrototype
{
    public int maxLevel { get; private set; }
    public int time { get; private set; }
    public float expAdd { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        maxLevel = element.Int("maxLevel");
        time = element.Int("time");
        expAdd = element.Float("expAdd");
    }
}
