/// <summary>A fort that war groups fight for.</summary>
public sealed partial class FortressPrototype : BasePrototype
{
    public int RewardTime { get; private set; }
    [Row<SceneMapPrototype>] public int SceneId { get; private set; }

    /// <summary>From the group's funds.</summary>
    public int SignMoney { get; private set; }

    public int SignLevel { get; private set; }
    [Column("signPopulation")] public int SignPeopleNum { get; private set; }

    /// <summary>The most forts that a group holds when it signs up.</summary>
    public int FortMax { get; private set; }

    public int HighFortMax { get; private set; }
    [Column("defendNumber")] public int DefendNum { get; private set; }
    [Column("attNumber")] public int AttackNum { get; private set; }
    [Column("attAmount")] public int AttactWarGroupNum { get; private set; }

    /// <summary>Kind, id and count of each reward.</summary>
    public string winReward { get; private set; } = "";

    public string loseReward { get; private set; } = "";
}
