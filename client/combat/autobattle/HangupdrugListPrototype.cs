/// <summary>A potion that can be drunk by itself.</summary>
public sealed partial class HangupdrugListPrototype : PotionPrototype
{
    public HangUpManager.EnumDrugSetType groupId { get; private set; }

    public static List<HangupdrugListPrototype> GetPrototypeListByType(HangUpManager.EnumDrugSetType slot) =>
        HangupdrugListPrototype.All.FindAll(row => row.groupId == slot);

    public static HangupdrugListPrototype? GetPrototypByItemId(int itemId) => HangupdrugListPrototype.All.Find(row => row.Is(itemId));
}
