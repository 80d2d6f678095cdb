/*
 * Wraps one configuration row of a dice board. The constructor reads its numbers and localizes its
 * texts, while prizes and price are worked out on first request and then kept. PreferenceLogicGrid
 * takes texts and prices from the main row, and searches all rows for the one whose band holds a
 * place.
 */
using static LocalizationConfig;

/// <summary>A row of a dice board: the prizes of some places in its ranking and, in the main row, its texts and prices.</summary>
public sealed class PreferenceMonopolyData
{
    const int noPlace = -1;

    public PreferenceMonopolyData(MonopolyConfig row)
    {
        TempletInfo = row;
        // Read before Name is assigned below, so it tells whether the row arrived with a name.
        IsMain = row.HasName;
        (ConditionMin, ConditionMax) =
            BasePrototype.GetPrototypeListInt(row.Condition) is [var first, var last] ? (first, last) : (noPlace, noPlace);
        // The texts are replaced in the row itself, so readers of TempletInfo get the localized
        // ones.
        row.Name = GetLocalizationSplitString(row.Name);
        row.Message1 = GetLocalizationSplitString(row.Message1);
        row.Message2 = GetLocalizationSplitString(row.Message2);
        row.UiInfo1 = GetLocalizationSplitString(row.UiInfo1);
        row.UiInfo2 = GetLocalizationSplitString(row.UiInfo2);
        row.RankInfo1 = GetLocalizationSplitString(row.RankInfo1);
        row.RankInfo2 = GetLocalizationSplitString(row.RankInfo2);
        row.RankInfo3 = GetLocalizationSplitString(row.RankInfo3);
        row.RankInfo4 = GetLocalizationSplitString(row.RankInfo4);
        row.RanInfo5 = GetLocalizationSplitString(row.RanInfo5);
        row.RanInfo6 = GetLocalizationSplitString(row.RanInfo6);
        row.Button1 = GetLocalizationSplitString(row.Button1);
        row.Button2 = GetLocalizationSplitString(row.Button2);
        row.Button3 = GetLocalizationSplitString(row.Button3);
        // Text that is no number gives 0, which GetCanUseCount takes as one roll for each point.
        // Otherwise it divides: 35 points at 10 a roll make 3 rolls.
        PointsPerRoll = Number(row.Param);
        // In the order of the page's buttons, which are paired with these by position.
        Rolls = [Number(row.Button1Param), Number(row.Button2Param), Number(row.Button3Param)];

        static int Number(string text) => int.TryParse(text, out int number) ? number : 0;
    }

    public MonopolyConfig TempletInfo { get; }
    public bool IsMain { get; }
    public int ConditionMin { get; }
    public int ConditionMax { get; }
    public int PointsPerRoll { get; }

    /// <summary>How often each of the three buttons rolls.</summary>
    public int[] Rolls { get; }

    GameReward? costRewardOne;
    List<GameReward>? listReward;

    /// <summary>
    /// Places count from 1 and both ends belong to the band. A row whose condition is not exactly
    /// two numbers has -1 at both ends, so it matches no real place.
    /// </summary>
    public bool IsInCondition(int place) => place >= ConditionMin && place <= ConditionMax;

    /// <summary>
    /// A null is not kept, so such a row is converted again at the next call.
    /// </summary>
    public List<GameReward>? GetListReward() => listReward ??= PreferenceManager.ConvertRewardForRaceAndProfession(TempletInfo.Reward);

    /// <summary>The money that so many rolls cost when the points are short.</summary>
    public GameReward GetCostReward(int number)
    {
        var one = GetCostRewardOne();
        // Multiplied as long and then capped, so a huge price stops at the largest int instead of
        // turning negative. The kept price for one roll is not changed.
        return new(one.Type, one.ID, int.CreateSaturating((long)one.Count * number));
    }

    GameReward GetCostRewardOne() => costRewardOne ??= ReadCost();

    GameReward ReadCost()
    {
        if (BasePrototype.GetPrototypeListInt(TempletInfo.Cost) is [var currency, var count])
            return new((int)EnumBID.Money, currency, count);
        // The fallback of 0 coins is kept like a real price, so a row logs this only once.
        LogCtrl.Error(" GetCostReward Is Null  " + TempletInfo.Cost);
        return new((int)EnumBID.Money, (int)EnumAttributeType.Coin, 0);
    }
}
