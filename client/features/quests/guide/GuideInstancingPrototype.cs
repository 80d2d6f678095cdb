/// <summary>What the first battle lends a character of one profession and sex, and takes back, at which of its events.</summary>
public sealed partial class GuideInstancingPrototype : BasePrototype
{
    public enum EEventType { Nono = -1, Learn, Delete }

    public sealed record GuideInstancEvent(int eventId, EEventType type, int[] idList);

    [Column("profession")] public EnumProfession profression { get; private set; }
    public EnumSex sex { get; private set; }
    public Dictionary<int, GuideInstancEvent> roleEvent { get; private set; } = [];
    public Dictionary<int, GuideInstancEvent> weaponEvent { get; private set; } = [];
    public Dictionary<int, GuideInstancEvent> skillEvent { get; private set; } = [];
    public Dictionary<int, GuideInstancEvent> tranformEvent { get; private set; } = [];
    public int[] skillPool { get; private set; } = [];

    public static GuideInstancingPrototype? GetPrototypeByProfessionSex(EnumProfession pro, EnumSex sex) =>
        GuideInstancingPrototype.All.FirstOrDefault(row => row.profression == pro && row.sex == sex);

    protected override void OnLoadData(XmlRow element)
    {
        (roleEvent, weaponEvent) = (Events(element, "role"), Events(element, "weapons"));
        (skillEvent, tranformEvent) = (Events(element, "skillId"), Events(element, "transfiguration"));
    }

    /// <summary>"event,type,id,…|…". An entry without an id changes nothing.</summary>
    static Dictionary<int, GuideInstancEvent> Events(XmlRow element, string column)
    {
        Dictionary<int, GuideInstancEvent> events = [];
        foreach (string entry in element.Texts(column, XmlUtil.Bar))
            if (XmlUtil.ParseString<int>(entry, XmlUtil.Commas) is [var id, var type, _, ..] numbers)
                events[id] = new(id, (EEventType)type, numbers[2..]);
        return events;
    }
}
