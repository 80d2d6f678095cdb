/// <summary>A step in strengthening a stone.</summary>
public sealed class StoneStrengthenPrototype : StoneStepPrototype
{
    /// <summary>The stage that the stone needs to go on from here.</summary>
    public int NeedStageLevel { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        base.OnLoadData(element);
        NeedStageLevel = element.Int("stageLevel");
    }
}
