/// <summary>A reward for who has come back, behind one or two conditions.</summary>
public sealed partial class ReturnRewardPrototype : BasePrototype
{
    string reward { get; set; } = "";

    /// <summary>Its worth. It is meant for players whose own number is higher.</summary>
    public int returnParam { get; private set; }

    /// <summary>The worth that fills the page's bar.</summary>
    public int returnPrice { get; private set; }

    /// <summary>How often it can be claimed; 0 also means once.</summary>
    public int times { get; private set; }

    public ReturnCondition First { get; private set; }
    public ReturnCondition Second { get; private set; }

    public int Claims => Math.Max(1, times);

    public List<GameReward> GetReward(int profession) => GameReward.ConvertRewards(reward, profession) ?? [];

    protected override void OnLoadData(XmlRow element)
    {
        First = new(element.Int("gearType1"), element.Int("gearParam1"), element.Int("desc1"));
        Second = new(element.Int("gearType2"), element.Int("gearParam2"), element.Int("desc2"));
    }
}
