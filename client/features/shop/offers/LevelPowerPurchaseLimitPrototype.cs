/// <summary>A pack that is for sale for a while after the player has reached a level.</summary>
public sealed partial class LevelPowerPurchaseLimitPrototype : BasePrototype
{
    [Column("msg1Id")] int timeText { get; set; }
    [Column("msg2Id")] int warningText { get; set; }
    [Column("buttonId")] int buttonText { get; set; }
    [Column("infoId")] int questionText { get; set; }
    [Column("descriptionId")] int descriptionText { get; set; }
    int[] effect = [];

    [Column("type")] public int ActityType { get; private set; }
    public int GearType { get; private set; }

    /// <summary>What the player has reached.</summary>
    public int GearParam { get; private set; }

    public int TimeParam { get; private set; }
    [Column("buttontype")] public int BtnType { get; private set; }
    [Row<ChargePrototype>] public int PayId { get; private set; }
    public RewardsByCareer Reward { get; private set; } = new("");

    /// <summary>{0} is the time that is left.</summary>
    public string TimeDesc => GetString(timeText);

    public string WarnDesc => GetString(warningText);
    public string BtnDesc => GetString(buttonText);

    /// <summary>{0} is the price, {1} the name.</summary>
    public string PayDesc => GetString(questionText);

    public string Description => string.Format(GetString(descriptionText), GearParam, Name);
    public string PriceText => ChargePrototype.Of(PayId)?.PriceText ?? "";

    public List<GameReward> GetReward(int profession, int race) => Reward.Of(profession, race);

    /// <summary>What shines on the icon of a reward; 0 for nothing.</summary>
    public int GetEffectId(int index) => effect.ElementAtOrDefault(index);

    protected override void OnLoadData(XmlRow element)
    {
        Reward = new(element.Text("reward"));
        effect = RewardShine.ReadEffects(element);
    }
}
