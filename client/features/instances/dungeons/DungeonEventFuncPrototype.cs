/// <summary>One thing that happens in an event of a dungeon.</summary>
public sealed partial class DungeonEventFuncPrototype : BasePrototype
{
    public int Type { get; private set; }

    /// <summary>Milliseconds.</summary>
    public int Delay { get; private set; }

    [Column("param")] public string[] Params { get; private set; } = [];
    public int NowComplete { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        if (Type >= (int)DungeonSignalAffectType.DSAT_SEQUENCE_FRAME && !Enum.IsDefined((DungeonSignalAffectType)Type))
            throw new FormatException($"No handler plays the type {Type}.");
    }
}
