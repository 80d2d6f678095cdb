/// <summary>A box that every member may open when the group's offerings reach its score.</summary>
public sealed class SacrificeBoxPrototype : BasePrototype
{
    public int score { get; private set; }

    protected override void OnLoadData(XmlRow element) => score = XmlUtil.GetAttribute<int>(element, "score");
}
