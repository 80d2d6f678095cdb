/// <summary>What a range of places in the trial's ranking earns. The first row also holds what counts for all.</summary>
public sealed class LimitDungeonPrototype
{
    RewardsByCareer rewards = new("");

    public int Id { get; private set; }
    public int Type { get; private set; }
    public int First { get; private set; }
    public int NextId { get; private set; }

    /// <summary>Runs alone in a day.</summary>
    public int Amount { get; private set; }

    public int RankStart { get; private set; }
    public int RankEnd { get; private set; }
    public string TipTitle { get; private set; } = "";
    public string TipDesc { get; private set; } = "";

    public void InitData(ActDungeonConfig config)
    {
        Id = config.Id;
        Type = config.Type;
        First = config.First;
        NextId = config.NextId;
        Amount = config.Amount;
        (RankStart, RankEnd, rewards) = (config.RankStart, config.RankEnd, new(config.ItemId));
        TipTitle = LocalizationConfig.GetLocalizationSplitString(config.Title);
        TipDesc = LocalizationConfig.GetLocalizationSplitString(config.Desc);
    }

    public List<GameReward> GetReward(int profession, int race) => rewards.Of(profession, race);
}
