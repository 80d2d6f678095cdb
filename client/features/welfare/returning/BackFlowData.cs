/// <summary>A step of the player's own chain, with the record that words it.</summary>
public sealed record BackFlowData(BackFlowClientConfig TempletInfo, BackFlowClientConfig ClientConfig)
{
    public ClaimState GetState() =>
        Claim.StateOf(BackFlowModule.Instance.History.Contains(ClientConfig.Id), BackFlowModule.Instance.Activity >= ClientConfig.Activity);

    public List<GameReward> GetReward(int profession, int race) =>
        GameReward.ConvertRewardListByRaceAndProfession(ClientConfig.Reward, race, profession);
}
