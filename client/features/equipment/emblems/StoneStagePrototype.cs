/// <summary>A stage of a stone, which is named after the item that it costs.</summary>
public sealed partial class StoneStagePrototype : StoneStepPrototype
{
    /// <summary>For activating the stone, written like its cost.</summary>
    [Column("unlockItem")] public List<int> Unlock { get; private set; } = [];
}
