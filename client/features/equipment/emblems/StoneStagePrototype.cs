/// <summary>A stage of a stone, which is named after the item that it costs.</summary>
public sealed class StoneStagePrototype : StoneStepPrototype
{
    /// <summary>For activating the stone, written like its cost.</summary>
    public List<int> Unlock { get; private set; } = [];

    protected override void OnLoadData(XmlRow element)
    {
        base.OnLoadData(element);
        Unlock = GetPrototypeListInt(element, "unlockItem");
    }
}
