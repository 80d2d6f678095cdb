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
        Type = XmlUtil.GetAttribute<int>(element, "type");
        Delay = XmlUtil.GetAttribute<int>(element, "delay");
        Params = XmlUtil.ParseString(XmlUtil.GetAttribute<string>(element, "param"), XmlUtil.Bar);
        NowComplete = XmlUtil.GetAttribute<int>(element, "nowComplete");
        if (Type >= (int)DungeonSignalAffectType.DSAT_SEQUENCE_FRAME && !Enum.IsDefined((DungeonSignalAffectType)Type))
            throw new FormatException($"No handler plays the type {Type}.");
    }
}
