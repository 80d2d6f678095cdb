/*
 * Runs a shop whose offer is drawn by weight from the wares of the activity, separately for each
 * player and run. VisitOf is the way to a player's state: it draws the first offer and renews the
 * free refreshes when the day of the run has changed. Buy sells from the current offer, and
 * Refresh replaces it for a free turn or a price. Draw leaves out wares the player has bought as
 * often as the run allows, and Push sends the whole state to the client.
 */
namespace Server;

/// <summary>The wandering trader: offers each player a few of his wares, each once, and others when asked.</summary>
sealed class MysticalStore : Feature
{
    const int waresInOffer = 6;

    /// <param name="Type">The store's activity. Its first row says what a refresh costs, and how many a day are free.</param>
    /// <param name="Times">How often one player may buy it in a run; 0 for no limit.</param>
    [Table("MysticalStore")]
    sealed record WareRow(int Id, int Type, Goods ItemId, int Weight, int Times, Goods DiscountPrice, int FreeTime, Goods RefreshPrice);

    /// <summary>
    /// Offer and BoughtOfOffer are replaced together at each draw, while Bought lasts through the
    /// run and enforces the limit of Times.
    /// </summary>
    sealed class Visit
    {
        public List<int> Offer = [];
        public HashSet<int> BoughtOfOffer = [];
        public Dictionary<int, int> Bought = [];
        /// <summary>
        /// Day is the day of the run for which FreeLeft was granted.
        /// </summary>
        public int Day, FreeLeft;
    }

    sealed class StoreVisits : PerRun<Visit>;

    [On]
    void Open(Player player, OperationOpened deed)
    {
        // No activity number is fixed here: a run is a store if the table has wares of its type.
        if (player.IsResident || WaresOf(deed.Run) is []) return;
        var table = new GCPushMysterShopConfig();
        foreach (var row in Tables.Pushed<MysterShopConfig>("MysticalStore").Where(row => row.Type == deed.Run.Id))
            table.AddMysterShopConfig(row);
        player.Send(table);
        Push(player, deed.Run);
    }

    [On]
    void BeginDay(Player player, OperationDayTurned deed)
    {
        // Push fetches the visit through VisitOf, and that renews the free refreshes. The offer
        // stays as it was.
        if (!player.IsResident && WaresOf(deed.Run) is not []) Push(player, deed.Run);
    }

    [On]
    void Buy(Player player, CGMysterShopBuy wish)
    {
        Call.IfRefused(new GCMysterShopBuyResult { Result = 0, Sid = wish.Sid });
        var (visit, ware) = (VisitOf(player, Get<Operations>().Running(player, wish.Sid)), Tables.Get<WareRow>(wish.TemplateID));
        int bought = visit.Bought.GetValueOrDefault(ware.Id);
        // Only what lies in the present offer can be bought, whatever id the client sends.
        Require(visit.Offer.Contains(ware.Id), Texts.MysticalStoreSoldOut);
        // Two limits: once in an offer, and Times in a run. With Times 2, a ware bought once can
        // be bought again from a later offer, but not a third time.
        Require(visit.BoughtOfOffer.Add(ware.Id) && (ware.Times == 0 || bought < ware.Times), Texts.MysticalStoreSoldOut);
        visit.Bought[ware.Id] = bought + 1;
        player.Trade(pay: ware.DiscountPrice, get: ware.ItemId);
        player.Send(new GCMysterShopBuyResult { Result = 1, Sid = wish.Sid, BuyInfo = Record(visit, ware.Id) });
        Get<Chat>().Tell(World.On(player.Realm), ChatChannel.System, Texts.MysticalStoreBought,
            player.Name, $"_ITEM_{ware.ItemId.First().Id}", ware.Id);
    }

    [On]
    void Refresh(Player player, CGMysterShopFresh wish)
    {
        Call.IfRefused(new GCMysterShopFreshResult { Result = 0, Sid = wish.Sid });
        var run = Get<Operations>().Running(player, wish.Sid);
        var visit = VisitOf(player, run);
        // Free refreshes are used up first. The price is then that of the store's first row, not
        // of a ware on offer.
        if (visit.FreeLeft > 0) visit.FreeLeft--;
        else player.Trade(pay: WaresOf(run)[0].RefreshPrice);
        Draw(visit, run, Dice);
        var result = new GCMysterShopFreshResult { Result = 1, Sid = run.Id, FreeNum = visit.FreeLeft };
        visit.Offer.ForEach(ware => result.AddBuyInfos(Record(visit, ware)));
        player.Send(result);
    }

    List<WareRow> WaresOf(OperationRun run) => [.. Tables.All<WareRow>().Where(ware => ware.Type == run.Id)];

    /// <summary>The first offer follows from the player and the run, so that a login uses up none of the server's luck.</summary>
    Visit VisitOf(Player player, OperationRun run)
    {
        var wares = WaresOf(run);
        Require(wares.Count > 0, Refusal.NoClick);
        var visit = player.Kept<StoreVisits>().In(run);
        // The same seed gives the same draw from the same wares. If every ware has reached its
        // limit, the offer stays empty and this draw is simply repeated.
        if (visit.Offer is []) Draw(visit, run, new Dice((int)player.Id + run.Number));
        // Sets the number afresh, so free refreshes left from an earlier day don't add up.
        if (visit.Day != run.DayAt(Clock.Now)) (visit.Day, visit.FreeLeft) = (run.DayAt(Clock.Now), wares[0].FreeTime);
        return visit;
    }

    void Draw(Visit visit, OperationRun run, Dice dice)
    {
        // A new list, so wares can be removed from it below without touching the table.
        var wares = WaresOf(run).FindAll(ware => !HasHadHisShare(visit, ware));
        (visit.Offer, visit.BoughtOfOffer) = ([], []);
        while (visit.Offer.Count < waresInOffer && wares.Count > 0)
        {
            var drawn = dice.Pick(wares, ware => ware.Weight);
            // Without this a ware could be drawn twice into one offer. The offer is shorter than
            // waresInOffer when too few wares are left.
            wares.Remove(drawn);
            visit.Offer.Add(drawn.Id);
        }
    }

    void Push(Player player, OperationRun run)
    {
        var visit = VisitOf(player, run);
        var push = new GCPushMysterShopData { Sid = run.Id, FreeNum = visit.FreeLeft };
        foreach (int ware in visit.Offer) push.AddBuyInfos(Record(visit, ware));
        // Wares at their limit are reported as bought even if that happened in an earlier offer.
        // Union names a ware once when it is in both sets.
        var gone = WaresOf(run).Where(ware => HasHadHisShare(visit, ware)).Select(ware => ware.Id);
        foreach (int ware in visit.BoughtOfOffer.Union(gone)) push.AddBuy(ware);
        player.Send(push);
    }

    static bool HasHadHisShare(Visit visit, WareRow ware) => ware.Times > 0 && visit.Bought.GetValueOrDefault(ware.Id) >= ware.Times;

    static BuyInfo Record(Visit visit, int ware) => new() { TemplateID = ware, Num = visit.Bought.GetValueOrDefault(ware) };
}
