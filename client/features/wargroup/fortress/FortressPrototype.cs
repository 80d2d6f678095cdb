/// <summary>A fort that war groups fight for.</summary>
public sealed class FortressPrototype : BasePrototype
{
    public int RewardTime { get; private set; }
    [Row<SceneMapPrototype>] public int SceneId { get; private set; }

    /// <summary>From the group's funds.</summary>
    public int SignMoney { get; private set; }

    public int SignLevel { get; private set; }
    public int SignPeopleNum { get; private set; }

    /// <summary>The most forts that a group holds when it signs up.</summary>
    public int FortMax { get; private set; }

    public int HighFortMax { get; private set; }
    public int DefendNum { get; private set; }
    public int AttackNum { get; private set; }
    public int AttactWarGroupNum { get; private set; }

    /// <summary>Kind, id and count of each reward.</summary>
    public string winReward { get; private set; } = "";

    public string loseReward { get; private set; } = "";

    protected override void OnLoadData(XmlRow element)
    {
        RewardTime = element.Int("rewardTime");
        SceneId = element.Int("sceneId");
        SignMoney = element.Int("signMoney");
        SignLevel = element.Int("signLevel");
        SignPeopleNum = element.Int("signPopulation");
        FortMax = element.Int("fortMax");
        HighFortMax = element.Int("highFortMax");
        DefendNum = element.Int("defendNumber");
        AttackNum = element.Int("attNumber");
        AttactWarGroupNum = element.Int("attAmount");
        winReward = element.Text("winReward");
        loseReward = element.Text("loseReward");
    }
}
