/// <summary>What pays for a roll, as on the wire.</summary>
public enum RollCost { Points = 0, Money = 1, Free = 3 }

/// <summary>A dice board: its track, the player's place and points on it, what his rolls cost, and its ranking.</summary>
public sealed class PreferenceLogicGrid(int id) : PreferenceLogicBase(EnumPreferenceLogicType.Grid, id), IIsAvailable
{
    const int noGrid = -1;

    readonly OrderedDictionary<int, PreferenceMonopolyData> mapData = [];
    readonly OrderedDictionary<int, PreferenceMonopolyGrid> mapGrid = [];
    PreferenceMonopolyData? templetData;
    bool isSend;

    public override MenuPage Page => MenuPage.Of<PreferenceNodeGridE>();

    public List<PreferenceRankInfo> ListRankInfos { get; private set; } = [];
    public int CurrentPoint { get; private set; }
    public int CurrentGrid { get; private set; } = noGrid;

    /// <summary>The pips of the last roll.</summary>
    public int CurrentNum { get; private set; }

    public int Cycles { get; private set; }
    public int Max_Grid { get; private set; }

    /// <summary>While the board's page exists, its ranking is kept fresh.</summary>
    public bool CanSendRankMsg { get; set; }

    public long NextRefreshRankTime { get; private set; }

    /// <summary>Of a board that is available.</summary>
    public PreferenceMonopolyData Main => GetTempletData()!;

    /// <summary>The free ones.</summary>
    public int RollsByPoints => GetCanUseCount(CurrentPoint, Main.PointsPerRoll);

    public static int GetCanUseCount(int sumPoint, int point) => point == 0 ? sumPoint : int.CreateSaturating((long)sumPoint / point);

    public void AddDataToMap(MonopolyConfig row) => Put(mapData, row.Id, new(row));

    public void AddGridToMap(MonopolyGrid row)
    {
        Put(mapGrid, row.Grid, new(row));
        if (CurrentGrid == noGrid || CurrentGrid > row.Grid) CurrentGrid = row.Grid;
        Max_Grid = Math.Max(Max_Grid, row.Grid);
    }

    public PreferenceMonopolyData? GetTempletData() => templetData ??= MainRow(mapData.Values, row => row.IsMain);

    public bool IsAvailable() => GetTempletData() is not null;

    public IReadOnlyDictionary<int, PreferenceMonopolyGrid> GetAllGrid() => mapGrid;

    public PreferenceMonopolyGrid? GetGridData(int grid) => mapGrid.GetValueOrDefault(grid);

    public override string GetName() => GetTempletData()?.TempletInfo.Name ?? "";

    public override string GetEndTime() => EndTimeText(GetTempletData()?.TempletInfo.Message2);

    public override bool HasPending() => IsAvailable() && RollsByPoints >= Main.Rolls[0];

    public override bool Refresh(EnumOperateType operateType, EnumPreferenceRefreshIdType refreshType, object[] param)
    {
        bool isRank = refreshType == EnumPreferenceRefreshIdType.Rank;
        if (!isRank && refreshType != EnumPreferenceRefreshIdType.LogicId || param is not [int meant, ..] || meant != Id) return false;
        if (!isRank) TakeProgress();

        // A board that replaces another finds its ranking fresh, and would wait for it until the next count.
        if (isRank || operateType == EnumOperateType.Initial)
            ListRankInfos = [.. PreferenceRankInfo.AllOf(Id).Select(entry => entry with { ListRewards = RewardsOf(entry.Index + 1) })];
        return true;
    }

    public override void On_Update(float elapsedSeconds)
    {
        if (!CanSendRankMsg) return;
        NextRefreshRankTime = RankModule.Instance.getNextRefreshTime(Id);
        bool isDue = NextRefreshRankTime < TimeManager.Instance.GetCurrentTime();
        if (isDue && !isSend) RankModule.Instance.GetRankListByType(Id);
        isSend = isDue;
    }

    /// <summary>Below a button: the rolls that his points pay for, or else the money that he has.</summary>
    public string GetCostButton(int number) =>
        !IsAvailable() ? ""
        : RollsByPoints >= number ? Lang.Dice_FreeRolls.With(RollsByPoints)
        : GetRewardString(Main.GetCostReward(number));

    public static string GetRewardString(GameReward cost)
    {
        if (EntityManager.User is null) return "";
        long owned = CostMoneyHelper.Owned((EnumAttributeType)cost.ID);
        return Lang.Dice_MoneyOwned.With(UIUtility.GetConditionStr($"{owned}", owned >= cost.Count));
    }

    public RollCost CostOf(int number) =>
        PreferenceModule.Instance.GetRollInfo(Id) is { } info && GetGridData(info.Grid)?.Kind == GridKind.FreeRoll ? RollCost.Free
        : RollsByPoints >= number ? RollCost.Points
        : RollCost.Money;

    /// <summary>Whether so many rolls can be paid without a question; it tells and offers nothing.</summary>
    public bool CostEnough(int number) =>
        CostOf(number) != RollCost.Money
        || Main.GetCostReward(number) is var cost && CostMoneyHelper.MoneyEnough((EnumAttributeType)cost.ID, cost.Count, exange: false);

    public void ExecuteCostButton(int number)
    {
        var costType = CostOf(number);
        if (costType != RollCost.Money) Send();
        else if (Main.GetCostReward(number) is var cost) CostMoneyHelper.Pay((EnumAttributeType)cost.ID, cost.Count, Send);

        void Send() => PreferenceModule.SendMsgCGRollDice(Id, number, costType);
    }

    public PreferenceRankInfo GetMyRankInfo() => PreferenceRankInfo.OwnIn(ListRankInfos);

    /// <summary>Empty while he has no place.</summary>
    public string GetMyRankNumber() => IsAvailable() && GetMyRankInfo().Index is >= 0 and var index
        ? Utilities.FormatFailReturnOrigin(Main.TempletInfo.UiInfo2, index + 1)
        : "";

    void TakeProgress()
    {
        var info = PreferenceModule.Instance.GetRollInfo(Id) ?? new() { Grid = CurrentGrid };
        CurrentPoint = info.Point;
        CurrentGrid = info.Grid;
        Cycles = info.Cycles;
        CurrentNum = info.Num;
    }

    /// <summary>Where bands overlap, the earlier row holds.</summary>
    List<GameReward>? RewardsOf(int place)
    {
        var bands = mapData.Values.Where(row => row.IsInCondition(place)).ToList();
        if (bands.Count > 1) LogCtrl.Error($"Place {place} of activity {Id} is in several bands.");
        return bands.FirstOrDefault()?.GetListReward();
    }
}
