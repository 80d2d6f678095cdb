/// <summary>The ways to make up for runs: of one activity, or ("easy") of all.</summary>
public enum EnumRecoveryType { Normal = 1, Perfect, EasyNormal, EasyPrefect }

/// <summary>An activity whose missed runs can be made up for: what one costs, and the experience that it brings.</summary>
public sealed partial class RewardRecoveryPrototype : BasePrototype
{
    GameReward? costCurrent, costEx;

    [Row<ActivityPrototype>] public int activityId { get; private set; }

    /// <summary>The price of a normal recovery, and of a perfect one.</summary>
    public string currencyCost { get; private set; } = "";
    public string itemCost { get; private set; } = "";

    /// <summary>Their shares of a run's experience, in per cent.</summary>
    public int exp { get; private set; }
    public int expAll { get; private set; }

    public int expRatio { get; private set; }

    public GameReward? GetCostCurrent() => costCurrent ??= GameReward.ConvertReward(currencyCost);

    public GameReward? GetCostEx() => costEx ??= GameReward.ConvertRewardBind(itemCost);

    public GameReward? CostOf(EnumRecoveryType type, int runs) =>
        (IsPerfect(type) ? GetCostEx() : GetCostCurrent()) is { } one ? new(one.Type, one.ID, one.Count * runs, one.BindID) : null;

    public long ExpOf(EnumRecoveryType type, int runs) =>
        GiftManager.Instance.CalclateExp(runs, expRatio, (IsPerfect(type) ? expAll : exp) / 100f);

    static bool IsPerfect(EnumRecoveryType type) => type is EnumRecoveryType.Perfect or EnumRecoveryType.EasyPrefect;
}
