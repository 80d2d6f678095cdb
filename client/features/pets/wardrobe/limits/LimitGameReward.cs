/// <summary>The player must be able to pay a cost.</summary>
public sealed class LimitGameReward(GameReward reward) : ILimitable
{
    public GameReward RewardData => reward;

    public int GetLimitType() => (int)EnumUnlockType.CostGameReward;

    public bool IsLimit() => !CostRewardHelper.IsCostEnough(reward, showMessage: false);

    public void ShowTips() => CostRewardHelper.IsCostEnough(reward, showMessage: true);

    public override string ToString() => $"{reward}";
}
