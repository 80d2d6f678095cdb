/// <summary>A menu: what can be done with someone.</summary>
public sealed class ViewListPrototype : BasePrototype
{
    /// <summary>Deeds (EnumButtonFunction), in their order.</summary>
    [Row<ViewTypePrototype>] public int[] Viewlist { get; private set; } = [];

    protected override void OnLoadData(XmlRow element)
    {
        Viewlist = element.Ints("Viewlist", XmlUtil.Bar);
    }
}
