using static LocalizationConfig;

/// <summary>A prize of the share draw, with the words of its window in the player's language.</summary>
public sealed class LootingData
{
    readonly LootXml xml;
    readonly List<int> vipBuyNum;

    LootingData(LootXml xml) => (this.xml, vipBuyNum) = (xml, BasePrototype.GetPrototypeListInt(xml.VipBuyNum));

    public int id => xml.Id;
    public int group => xml.Group;
    public int rewardNum => xml.RewardNum;
    public int effectId => xml.Effect;

    /// <summary>The shares of all players together.</summary>
    public int maxBuyNum => xml.MaxBuyNum;

    public GameReward? reward => GameReward.ConvertReward(xml.Reward);

    /// <summary>Of one share.</summary>
    public GameReward? cost => GameReward.ConvertReward(xml.Cost);

    /// <summary>How many shares can be bought at once.</summary>
    public List<int> costNum => BasePrototype.GetPrototypeListInt(xml.CostNum);

    public string buttonName1 => GetLanguageStr(xml.ButtonName1);
    public string buyDes => GetLanguageStr(xml.BuyDes);
    public string des => GetLanguageStr(xml.Des);
    public string costDes => GetLanguageStr(xml.CostDes);
    public string vipBuyDesc => GetLanguageStr(xml.VipBuyDesc);
    public string curBuyDesc => GetLanguageStr(xml.CurBuyDesc);
    public string rndRewardDes => GetLanguageStr(xml.RndRewardDes);
    public string lootingRecordDes => GetLanguageStr(xml.LootingRecordDes);
    public string countDownDesc => field ??= GetLanguageStr(xml.CountDownDesc);
    public string timeDes => GetLanguageStr(xml.TimeDes);
    public string previousRecordsDes => GetLanguageStr(xml.PreviousRecordsDes);
    public string awardDes => GetLanguageStr(xml.AwardDes);
    public string listOfAwardsDes => GetLanguageStr(xml.ListOfAwardsDes);
    public string awardTimeDes => GetLanguageStr(xml.AwardTimeDes);
    public string prizeRulesDes => GetLanguageStr(xml.PrizeRulesDes);
    public string rewardNumDes => GetLanguageStr(xml.RewardNumDes);

    public static LootingData ConventData(LootXml xml) => new(xml);

    public static string GetLanguageStr(string? text) => GetLocalizationSplitString(text);

    /// <summary>The shares that one player may hold. Levels past the list have its last entry.</summary>
    public int GetvipBuyNum(int vipLevel) => vipBuyNum.ElementAtOrDefault(Math.Min(vipLevel, vipBuyNum.Count - 1));

    public bool CheckvipMax(int vipLevel) => vipLevel >= vipBuyNum.Count - 1;

    public List<GameReward> GetGroupReward() => GameReward.ConvertRewards(xml.RndReward);
}
