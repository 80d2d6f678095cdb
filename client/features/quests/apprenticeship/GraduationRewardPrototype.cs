/// <summary>What a graduation brings when so many percent of the goals are reached.</summary>
public sealed class GraduationRewardPrototype : BasePrototype
{
    public int completion { get; private set; }
    public List<int> reward { get; private set; } = [];

    protected override void OnLoadData(XmlRow element)
    {
        completion = element.Int("completion");
        reward = GetPrototypeListInt(element, "reward");
    }
}
