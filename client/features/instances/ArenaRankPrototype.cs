/// <summary>A rank of the arena.</summary>
public sealed class ArenaRankPrototype : BasePrototype
{
    protected override void OnLoadData(XmlRow element) { }
}
