namespace Server;

/// <summary>Keeps a character's stacks on pages, and sells him more pages.</summary>
sealed class Warehouse : Feature
{
    const int mostPages = 2074, pagePrices = 3027;      // settings
    const int slotsPerPage = 25, done = 1;

    public sealed class Shelves
    {
        public List<List<BagStack>> Pages = [[]];
    }

    [Tells(Arrival.Bag)]
    static void Tell(Player player)
    {
        var whole = new GCInitStore();
        foreach (var (number, page) in player.Kept<Shelves>().Pages.Index()) whole.AddStoreInfoList(Record(number, page));
        player.Send(whole);
    }

    /// <summary>When the named page is full, the next one with room takes it.</summary>
    [On]
    void PutAway(Player player, CGToStore wish)
    {
        var pages = player.Kept<Shelves>().Pages;
        var bag = player.Kept<Bag>();
        var stack = bag.At(wish.Gid, wish.Pid);
        Require(wish.Page >= 0 && wish.Page < pages.Count, Refusal.NoClick);
        Require(stack.Expires == 0, Texts.Storage_TimeLimitItem);
        Require(pages.Exists(HasRoom), Texts.Storage_ToStorage_Full);
        int number = wish.Page;
        while (!HasRoom(pages[number])) number = (number + 1) % pages.Count;

        var stored = bag.TakeOut(player, stack, stack.Count);
        stored.Slot = Bag.FirstFree(pages[number]);
        pages[number].Add(stored);
        player.Send(new GCToStoreResult { Result = done, Page = number, BackpackInfo = stored.Record() });
    }

    [On]
    static void Fetch(Player player, CGToPack wish)
    {
        var page = PageOf(player, wish.Page);
        var stack = Need(page.Find(stack => stack.Slot == wish.Gid && stack.Pid == wish.Pid), Refusal.Silent);
        page.Remove(stack);
        player.Kept<Bag>().PutIn(player, stack, GoodsSource.ToPackage);
        player.Send(new GCToPackResult { Result = done, Page = wish.Page, Gid = wish.Gid });
    }

    [On]
    void Arrange(Player player, CGArrangeStore wish)
    {
        var page = PageOf(player, wish.Page);
        Tidying.Arrange(Tables, page);
        player.Send(new GCArrageStoreResult { Result = done, StoreInfo = Record(wish.Page, page) });
    }

    [On]
    void BuyPage(Player player, CGBuyPage wish)
    {
        var pages = player.Kept<Shelves>().Pages;
        Require(pages.Count < Tables.Setting<int>(mostPages), Refusal.NoClick);
        int[] price = Need(Tables.Setting<int[][]>(pagePrices).ElementAtOrDefault(pages.Count), Refusal.NoClick);
        player.Trade(pay: Goods.Money((Stat)price[0], price[1]));
        pages.Add([]);
        player.Send(new GCBuyPageResult { Result = done, TotalPage = pages.Count });
    }

    static bool HasRoom(List<BagStack> page) => page.Count < slotsPerPage;

    static List<BagStack> PageOf(Player player, int number) => Need(player.Kept<Shelves>().Pages.ElementAtOrDefault(number),
        Refusal.NoClick);

    static StoreInfo Record(int number, List<BagStack> page)
    {
        var record = new StoreInfo { Page = number };
        foreach (var stack in page) record.AddPackInfo(stack.Record());
        return record;
    }
}
