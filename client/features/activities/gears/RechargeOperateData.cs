/*
 * Joins a gear's record to the condition that judges it, and answers whether something can be
 * claimed, whether the player's VIP level shuts it out, and what it pays.
 * RefreshRechargeOperateInfo must succeed before the state is asked for, because it creates the
 * condition from the record's kind. Later refreshes swap the record and the VIP band but keep the
 * condition; ResetInfo drops both conditions and the cached rewards and builds anew. The VIP level
 * comes from outside through SetVipLevel.
 */
using static EnumPreferenceOperateType;

/// <summary>A gear in its activity: its record, its conditions, and to whom it is offered.</summary>
public sealed class RechargeOperateData
{
    VipBand band = VipBand.None;
    /// <summary>
    /// Filled on first use and emptied by ResetInfo; an ordinary refresh of the record leaves them
    /// standing.
    /// </summary>
    List<GameReward>? listReward, listReward2;

    public RechargeOperateInfoClient TempletInfo { get; private set; } = null!;
    public PreferenceRechargeBase RechargeCondition { get; private set; } = null!;

    /// <summary>Of the festival fund's free gear.</summary>
    public PreferenceRechargeBase? RechargeCondition2 { get; private set; }

    public int CurVipLevel { get; private set; }
    public int Id => TempletInfo.Id;
    public int Type => TempletInfo.Type;

    /// <summary>False for a gear that can't be used. A condition that stands goes on reading the record that it was made with.</summary>
    public bool RefreshRechargeOperateInfo(RechargeOperateInfoClient info)
    {
        // The record and the band are replaced even when the condition stays, so the limit and the
        // texts read from here follow the new record.
        TempletInfo = info;
        band = band.Read(info.VipLimit);
        if (RechargeCondition is not null) return true;
        if (ConditionOf(info) is not { } condition)
        {
            LogCtrl.Error($"Gear {info.Id} of activity {info.Type} is of the unknown kind {info.GearType}.");
            return false;
        }
        RechargeCondition = condition;
        // Only a festival gear with a free half gets a second condition; elsewhere it stays null
        // and callers must allow for that.
        if (info is { Kind: EnumPreferenceOperateType.FundFestival, Reward2: { } free })
            RechargeCondition2 = new PreferenceRechargeFundFestival(free);
        return true;
    }

    public void ResetInfo(RechargeOperateInfoClient info)
    {
        // The condition has to be cleared first, or the refresh below would return early and keep
        // the old one. The new record must be of a known kind, since otherwise the condition
        // remains null.
        RechargeCondition = null!;
        RechargeCondition2 = null;
        listReward = null;
        listReward2 = null;
        RefreshRechargeOperateInfo(info);
    }

    public void SetVipLevel(int vipLevel) => CurVipLevel = vipLevel;

    /// <summary>
    /// The level is 0 until SetVipLevel is called, and the band is judged by that.
    /// </summary>
    public bool IsLimit() => band.Excludes(CurVipLevel);

    /// <summary>
    /// Once the paid half is claimed, or while the fund isn't bought, the free half may still be
    /// open and decides. While the paid half is in the state None the answer is false without a
    /// look at the free one.
    /// </summary>
    public bool HasPending() => RechargeCondition.GetRewardState() switch
    {
        EnumGameRewardState.CanGet or EnumGameRewardState.CanGetAgain => true,
        EnumGameRewardState.Finish or EnumGameRewardState.NotBuy => RechargeCondition2?.GetRewardState() == EnumGameRewardState.CanGet,
        _ => false,
    };

    /// <summary>
    /// The list is made for the profession and race of the first call; later arguments have no
    /// effect until ResetInfo.
    /// </summary>
    public List<GameReward> GetReward(int profession, int race) => listReward ??= Rewards(TempletInfo.Reward, profession, race);

    public List<GameReward> GetReward2(int profession, int race) => listReward2 ??= Rewards(TempletInfo.Reward2?.Reward, profession, race);

    /// <summary>The money in one instalment.</summary>
    public GameReward? GetBackReward(int profession, int race) =>
        Rewards(TempletInfo.backReward, profession, race).Find(reward => reward.Type == (int)EnumBID.Money);

    /// <summary>
    /// Null or empty text gives an empty list, as for a gear without a second reward. Note that the
    /// parser takes race before profession, the reverse of the order here.
    /// </summary>
    static List<GameReward> Rewards(string? text, int profession, int race) =>
        string.IsNullOrEmpty(text) ? [] : GameReward.ConvertRewardListByRaceAndProfession(text, race, profession);

    /// <summary>
    /// FundFestival is written out in full because a message type has the same name. A new kind
    /// needs a case here, or its gears are turned away.
    /// </summary>
    static PreferenceRechargeBase? ConditionOf(RechargeOperateInfoClient info) => info.Kind switch
    {
        Compare => new PreferenceRechargeProgress(info),
        Recharge => new PreferenceRechargeCharge(info),
        FundLevel => new PreferenceRechargeFundLevel(info),
        Power => new PreferenceRechargePower(info),
        BackReward => new PreferenceRechargeBackReward(info),
        WelfarePayment => new PreferenceRechargeWelfarePayment(info),
        ETF => new PreferenceRechargeETF(info),
        EnumPreferenceOperateType.FundFestival => new PreferenceRechargeFundFestival(info),
        _ => null,
    };
}
