/*
 * Sells shares in prizes, one tab for each group. RefreshCurSelent is the full redraw: it picks
 * the chosen row by _curGroup, and the smaller refreshes read that row, so it must be set before
 * they run. Buyers' names, cards and the countdown also have notifications of their own, which
 * redraw just their part. A card's button leads through OnBuyClick, which checks times and limits,
 * to Buy, which pays and sends the request. The counts then move when the server's answer reaches
 * LootingModule.
 */
using Engine.UI;

/// <summary>The share draw: a tab for each group of prizes, a card for each prize, and who has bought lately.</summary>
public sealed class PreferenceLootingUI : WindowUI
{
    [Child("Title")] readonly Label title = null!;
    [Child("moneyGrid")] readonly Grid purses = null!;
    [Child("tableGroup")] readonly Grid lootingGroupBtns = null!;
    [Child("activesUI")] readonly Node sale = null!;
    [Child("Closed")] readonly Node closed = null!;
    [Child("lbprams1")] readonly Label timeDescription = null!;
    [Child("ShowTime")] readonly Label showTime = null!;
    [Child("bgName")] readonly Button records = null!;
    [Child("bgName/labName")] readonly Label recordsCaption = null!;
    [Child("tanhao")] readonly Button help = null!;
    [Child("Panel/Cards")] readonly CellList lootRewardInfos = null!;
    [Child("namesTitle")] readonly Label namesTitle = null!;
    [Child("BuyPlayers/Names")] readonly NameTicker Namelist = null!;
    [Child("rewardsTitle")] readonly Label rewardsTitle = null!;
    [Child("infoUI/awardGrid")] readonly Grid _listRewardItems = null!;
    [Child("costTitle")] readonly Label costTitle = null!;
    [Child("costUI/Grid")] readonly Grid lootingCostNumItems = null!;

    /// <summary>Places among the tabs and among the counts.</summary>
    int _curGroup, curCostItem;

    /// <summary>The row that words the chosen tab; none while nothing of it is on sale.</summary>
    LootingData? chosen;

    static LootingModule Module => LootingModule.Instance;

    public override void OnLoad()
    {
        title.Text = LootingModule.Title;
        CharacterHelp.Instance.SetMoneyItems(purses, UIType);
        help.OnClick(OnHelpButtonClicked);
        records.OnClick(OnRecordBtnClicked);
        this.Follow(RefreshCurSelent, NotificationNames.REFRESH_LOOT_UIINFO, NotificationNames.SYSTEM_OPEN_FUNCTION);
        this.Listen(NotificationNames.GAMETIMECOUNT_ONESECOND, SetEndTime);
        this.Listen(NotificationNames.REFRESH_LOOT_PLAYERNAME, RefreshPlayerName);
        this.Listen(RefreshRewardInfo, NotificationNames.REFRESH_LOOT_BUYNUM, NotificationNames.PLAYER_ATTRIBUTE_VIP_LEVEL_CHANGE);
        // Asks for the full list last, when the listeners are in place to draw the answer.
        LootingModule.SendMsgCGGetLootBuyData();
    }

    protected override void OnClickedBeside() => GiftManager.HideTipsGameReward();

    protected override void OnCloseClicked()
    {
        GiftManager.HideTipsGameReward();
        Close();
    }

    void OnHelpButtonClicked() => CharacterHelp.ShowHelpNote(LootingModule.Title, chosen!.des);

    void OnRecordBtnClicked() => Screens.OpenUI(EnumUIType.LootingAwardRecord, [chosen]);

    void OnCostNumClick(int option) => curCostItem = option;

    /// <summary>
    /// A click on the open tab does nothing. Otherwise the chosen count goes back to the first,
    /// since the other group may offer fewer. The empty list brings the ticker's roll back to 0,
    /// which a direct change to new names would not do.
    /// </summary>
    void OnGroupClick(int tab)
    {
        if (tab == _curGroup) return;
        (_curGroup, curCostItem) = (tab, 0);
        Namelist.Show([]);      // the other group's names roll from their first
        RefreshCurSelent();
        lootRewardInfos.ScrollTo(0);
    }

    void RefreshCurSelent()
    {
        // A group with nothing on sale stays in the list as null and keeps its tab, without a
        // caption. This keeps a tab's place equal to its index here, which _curGroup relies on.
        var groups = Module.GetTypeGroup().ConvertAll(first => Module.GetLootingData(first.group));
        lootingGroupBtns.Show(Enumerable.Range(0, groups.Count),
            (Toggle tab, int at) => ShowChoice(tab, groups[at]?.buttonName1 ?? "", at == _curGroup), OnGroupClick);
        // Null both for a group without sales and for a place past the end of the list; either way
        // the closed view replaces the sale.
        chosen = groups.ElementAtOrDefault(_curGroup);
        (sale.Active, closed.Active) = (chosen is not null, chosen is null);
        if (chosen is null) return;
        (recordsCaption.Text, timeDescription.Text) = (chosen.previousRecordsDes, chosen.timeDes);
        (namesTitle.Text, costTitle.Text) = (chosen.lootingRecordDes, chosen.costDes);
        RefreshPlayerName();
        RefreshRewards(chosen);
        RefreshCostNum(chosen);
        RefreshRewardInfo();
        SetEndTime();
    }

    /// <summary>
    /// Runs for each new name. The ticker keeps its place in the roll when its lines are replaced,
    /// so new buyers don't throw it back to the start.
    /// </summary>
    void RefreshPlayerName()
    {
        if (chosen is null) return;
        var buyers = Module.GetBuyPlayers(chosen.group);
        Namelist.Show(buyers.ConvertAll(name => Lang.Looting_Bought.With(name)));
    }

    void RefreshRewards(LootingData row)
    {
        rewardsTitle.Text = row.rndRewardDes;
        _listRewardItems.Show(row.GetGroupReward());
    }

    void RefreshCostNum(LootingData row)
    {
        // The caption gets the whole price and then the count: at 50 a share, the option of 10
        // reads 500 and 10. Without a cost the price is 0.
        var (counts, price) = (row.costNum, row.cost?.Count ?? 0L);
        lootingCostNumItems.Show(Enumerable.Range(0, counts.Count), (Toggle option, int at) =>
            ShowChoice(option, Utilities.FormatFailReturnOrigin(row.buyDes, price * counts[at], counts[at]), at == curCostItem),
            OnCostNumClick);
    }

    static void ShowChoice(Toggle choice, string caption, bool isChosen) =>
        (choice.Node.GetBelow<Label>()!.Text, choice.Value) = (caption, isChosen);

    /// <summary>
    /// Also runs on a change of VIP level, because each card shows how many shares that level
    /// allows.
    /// </summary>
    void RefreshRewardInfo()
    {
        if (chosen is null) return;
        lootRewardInfos.Show(Module.GetRewardInfos(chosen.group), (LootRewardInfo card, LootInfo info) => card.Init(info, OnBuyClick));
    }

    void SetEndTime() => showTime.Text = Module.GetEndTime(chosen?.countDownDesc ?? "");

    /// <summary>Whether the chosen count still fits is for the server to say.</summary>
    void OnBuyClick(LootingData row)
    {
        // The order decides which message wins. Once stopTime has passed nothing is sold; past
        // limitTime neither limit counts, though at that very moment both still do. Before that, a
        // sold-out prize is reported ahead of the player's own limit. With limits of 5, 10 and 20,
        // a player of level 1 who holds 10 is offered a higher VIP level, while one of level 2 who
        // holds 20 is told that this is the limit.
        long now = TimeManager.Instance.GetCurrentTime();
        int vipLevel = EntityManager.User?.VIPLevel ?? 0;
        if (Module.stopTime < now) MessageTipsManager.ShowMessage(LangStringDefine.Looting_SaleOver);
        else if (Module.limitTime < now) Buy(row);
        else if (Module.GetTotalBuyNum(row.id) >= row.maxBuyNum) MessageTipsManager.ShowMessage(LangStringDefine.Looting_SoldOut);
        else if (Module.GetBuyNum(row.id) < row.GetvipBuyNum(vipLevel)) Buy(row);
        else if (row.CheckvipMax(vipLevel)) MessageTipsManager.ShowMessage(LangStringDefine.Looting_AtLimit);
        else Question.Ask(LangStringDefine.Looting_HigherVip, () => RechargePage.Open(closeOthers: true));
    }

    void Buy(LootingData row)
    {
        // The count comes from the chosen tab's row, the price from the prize's own. A missing or
        // zero count, or a prize without a cost, ends here silently. At 3 a share, a count of 10
        // pays 30; the request to the server is the callback of that payment.
        if (chosen?.costNum.ElementAtOrDefault(curCostItem) is not (> 0 and int count) || row.cost is not { } share) return;
        CostRewardHelper.Pay([new(share.Type, share.ID, share.Count * count)], () => LootingModule.SendMsgCGLootBuy(row.id, count));
    }
}
