/// <summary>A reward for who has come back, behind one or two conditions.</summary>
public sealed class ReturnRewardPrototype : BasePrototype
{
    string reward = "";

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
        (returnParam, returnPrice, times) = (Number("returnParam"), Number("returnPrice"), Number("times"));
        First = new(Number("gearType1"), Number("gearParam1"), Number("desc1"));
        Second = new(Number("gearType2"), Number("gearParam2"), Number("desc2"));
        reward = XmlUtil.GetAttribute<string>(element, "reward");

        int Number(string column) => XmlUtil.GetAttribute<int>(element, column);
    }
}
