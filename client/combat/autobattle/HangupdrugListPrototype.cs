/// <summary>A potion that can be drunk by itself.</summary>
public sealed class HangupdrugListPrototype : PotionPrototype
{
    public HangUpManager.EnumDrugSetType groupId { get; private set; }

    static List<HangupdrugListPrototype> All => PrototypeManager.Instance.GetTableList<HangupdrugListPrototype>();

    public static List<HangupdrugListPrototype> GetPrototypeListByType(HangUpManager.EnumDrugSetType slot) =>
        All.FindAll(row => row.groupId == slot);

    public static HangupdrugListPrototype? GetPrototypByItemId(int itemId) => All.Find(row => row.Is(itemId));

    protected override void OnLoadData(XmlRow element)
    {
        base.OnLoadData(element);
        groupId = (HangUpManager.EnumDrugSetType)element.Int("groupId");
    }
}
