/// <summary>A pack that is for sale for a while after the player has reached a level.</summary>
public sealed class LevelPowerPurchaseLimitPrototype : BasePrototype
{
    int timeText, warningText, buttonText, questionText, descriptionText;
    int[] effect = [];

    public int ActityType { get; private set; }
    public int GearType { get; private set; }

    /// <summary>What the player has reached.</summary>
    public int GearParam { get; private set; }

    public int TimeParam { get; private set; }
    public int BtnType { get; private set; }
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
        ActityType = element.Int("type");
        GearType = element.Int("gearType");
        GearParam = element.Int("gearParam");
        TimeParam = element.Int("timeParam");
        BtnType = element.Int("buttontype");
        PayId = element.Int("payId");
        timeText = element.Int("msg1Id");
        warningText = element.Int("msg2Id");
        buttonText = element.Int("buttonId");
        questionText = element.Int("infoId");
        descriptionText = element.Int("descriptionId");
        Reward = new(element.Text("reward"));
        effect = RewardShine.ReadEffects(element);
    }
}
