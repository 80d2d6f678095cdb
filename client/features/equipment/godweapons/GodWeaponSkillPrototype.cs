/// <summary>What a god weapon learns at a level.</summary>
public sealed class GodWeaponSkillPrototype : BasePrototype
{
    public int Group { get; private set; }
    public int UnlockLevel { get; private set; }
    public Dictionary<int, int> AttributeValue { get; private set; } = [];
    public int Fight { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        Group = element.Int("idHallows");
        UnlockLevel = element.Int("level");
        AttributeValue = GetPrototypeIntDictionary(element, "attribute");
        Fight = element.Int("power");
    }
}
