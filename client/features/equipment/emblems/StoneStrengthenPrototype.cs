/// <summary>A step in strengthening a stone.</summary>
public sealed partial class StoneStrengthenPrototype : StoneStepPrototype
{
    /// <summary>The stage that the stone needs to go on from here.</summary>
    [Column("stageLevel")] public int NeedStageLevel { get; private set; }
}
