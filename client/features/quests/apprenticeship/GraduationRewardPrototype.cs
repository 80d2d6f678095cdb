/// <summary>What a graduation brings when so many percent of the goals are reached.</summary>
public sealed partial class GraduationRewardPrototype : BasePrototype
{
    public int completion { get; private set; }
    public List<int> reward { get; private set; } = [];
}
