/// <summary>A level of the pet; its id is the level.</summary>
public sealed class PetExpPrototype : BasePrototype
{
    /// <summary>What it takes to leave this level.</summary>
    public long Exp { get; private set; }

    protected override void OnLoadData(XmlRow element) => Exp = element.Long("petUpExp");
}
