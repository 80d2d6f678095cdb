/// <summary>A potion that can lie at hand on the main screen.</summary>
public sealed class DrugPrototype : PotionPrototype
{
    public EnumDrugType groupId { get; private set; }

    /// <summary>1 for the single slot, 2 for the group slot.</summary>
    public int GroupType { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        base.OnLoadData(element);
        groupId = (EnumDrugType)element.Int("groupId");
        GroupType = element.Int("type");
    }
}
