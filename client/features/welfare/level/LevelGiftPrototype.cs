/// <summary>A pack that a character gets once, for reaching a level.</summary>
public sealed partial class LevelGiftPrototype : BasePrototype
{
    RewardsByCareer rewards = new("");

    /// <summary>The level.</summary>
    public int param { get; private set; }

    public string itemId { get; private set; } = "";

    public List<GameReward> GetReward(int profession, int race) => rewards.Of(profession, race);

    protected override void OnLoadData(XmlRow element) => rewards = new(itemId);
}
