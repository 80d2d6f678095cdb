/// <summary>One thing that happens in an event of a dungeon.</summary>
public sealed class DungeonEventFuncPrototype : BasePrototype
{
    public int Type { get; private set; }

    /// <summary>Milliseconds.</summary>
    public int Delay { get; private set; }

    public string[] Params { get; private set; } = [];
    public int NowComplete { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        Type = element.Int("type");
        Delay = element.Int("delay");
        Params = element.Texts("param", XmlUtil.Bar);
        NowComplete = element.Int("nowComplete");
        if (Type >= (int)DungeonSignalAffectType.DSAT_SEQUENCE_FRAME && !Enum.IsDefined((DungeonSignalAffectType)Type))
            throw new FormatException($"No handler plays the type {Type}.");
    }
}
