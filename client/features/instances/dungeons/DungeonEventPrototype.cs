/// <summary>A step of a dungeon's script.</summary>
public sealed partial class DungeonEventPrototype : BasePrototype
{
    /// <summary>The ids of the functions that the client plays.</summary>
    [Column("funcclient")] public string[] Func { get; private set; } = [];

    [Column("func")] public string[] ServerFunc { get; private set; } = [];

    /// <summary>Both kinds, so that the build refuses one that has no row.</summary>
    [Row<DungeonEventFuncPrototype>] public List<int> AllFunctions { get; private set; } = [];

    public int TriggerType { get; private set; }
    [Row<GuideClientPrototype>] public int GuideId { get; private set; }
    [Column("next"), Row<DungeonEventPrototype>] public int NextId { get; private set; }

    public bool IsRunByServer => TriggerType == 1;

    protected override void OnLoadData(XmlRow element) =>
        AllFunctions = [.. GetPrototypeListInt(element, "funcclient"), .. GetPrototypeListInt(element, "func")];
}
