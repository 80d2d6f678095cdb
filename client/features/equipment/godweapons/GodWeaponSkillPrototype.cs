/// <summary>What a god weapon learns at a level.</summary>
public sealed class GodWeaponSkillPrototype : BasePrototype
{
    public int Group { get; private set; }
    public int UnlockLevel { get; private set; }
    public Dictionary<int, int> AttributeValue { get; private set; } = [];
    public int Fight { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        Group = XmlUtil.GetAttribute<int>(element, "idHallows");
        UnlockLevel = XmlUtil.GetAttribute<int>(element, "level");
        AttributeValue = GetPrototypeIntDictionary(element, "attribute");
        Fight = XmlUtil.GetAttribute<int>(element, "power");
    }
}
