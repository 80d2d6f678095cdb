/// <summary>A pack that a character gets once, for reaching a level.</summary>
public sealed class LevelGiftPrototype : BasePrototype
{
    (int Profession, int Race, List<GameReward>? Rewards) last;

    /// <summary>The level.</summary>
    public int param { get; private set; }

    public string itemId { get; private set; } = "";

    public List<GameReward> GetReward(int profession, int race)
    {
        if (last.Rewards is null || (last.Profession, last.Race) != (profession, race))
            last = (profession, race, GameReward.ConvertRewardListByRaceAndProfession(itemId, race, profession));
        return last.Rewards!;
    }

    protected override void OnLoadData(XmlRow element)
    {
        param = XmlUtil.GetAttribute<int>(element, "param");
        itemId = XmlUtil.GetAttribute<string>(element, "itemId");
    }
}
