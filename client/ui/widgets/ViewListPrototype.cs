/// <summary>A menu: what can be done with someone.</summary>
public sealed partial class ViewListPrototype : BasePrototype
{
    /// <summary>Deeds (EnumButtonFunction), in their order.</summary>
    [Column("Viewlist"), Row<ViewTypePrototype>] public int[] Viewlist { get; private set; } = [];
}
