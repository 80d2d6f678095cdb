using static NotificationNames;

/// <summary>What the player keeps in the warehouse, page by page, as the server says. Pages and slots count from 0.</summary>
public sealed class StorageModule : BaseObject, IServerMessage
{
    public const int SlotsPerPage = 25;

    readonly Dictionary<int, List<PackageItem>> _storageInfo = [];

    /// <summary>The warehouse stands beside the bag.</summary>
    public bool IsUIShow { get; set; }

    /// <summary>The page that is shown; what is stored goes there first.</summary>
    public int selectPage { get; set; }

    public int MaxOpenedPage { get; set; }

    public static int GetSystemMaxOpenPage() => SystemPrototype.GetIntParam(SystemPrototype.StorageMaxOpenPageNum);

    /// <summary>What the next page costs while so many are open; none when the table has no price for it.</summary>
    public static CostMoneyHelper.CostMoney? GetOpenPageCost(int page)
    {
        var prices = new CostMoneyHelper();
        prices.Parse(SystemPrototype.GetStringParam(SystemPrototype.OpenStoragePageCost));
        return prices.costMoneyList.ElementAtOrDefault(page);
    }

    public bool IsFull() => Enumerable.Range(0, MaxOpenedPage).All(page => GetPageItemInfo(page)?.Count >= SlotsPerPage);

    public List<PackageItem>? GetPageItemInfo(int page) => _storageInfo.GetValueOrDefault(page);

    public PackageItem? GetIteminfo(int page, int pos) => GetPageItemInfo(page)?.Find(item => item.pos == pos);

    /// <summary>Asks the server to move a stack here from the bag, or says that there is no room.</summary>
    public void Store(PackageItem item)
    {
        if (IsFull()) MessageTipsManager.ShowMessage(LangStringDefine.Storage_ToStorage_Full);
        else SendToStorage(item.pos, item.pid);
    }

    public static void SendToStorage(int pos, long pid) =>
        Send(new CGToStore { Page = ModuleHelper.storageModule?.selectPage ?? 0, Gid = pos, Pid = pid });

    public static void SendToPackage(int page, int pos, long pid) => Send(new CGToPack { Page = page, Gid = pos, Pid = pid });

    public static void SendArrangeStorage(int page) => Send(new CGArrangeStore { Page = page });

    public static void SendBuyPage() => Send(new CGBuyPage());

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCToStoreResult>(HandleToStorageResult);
        NetManager.Instance.Register<GCToPackResult>(HandleToPackageResult);
        NetManager.Instance.Register<GCArrageStoreResult>(HandleArrangeStorageResult);
        NetManager.Instance.Register<GCBuyPageResult>(HandleBuyPageResult);
        NetManager.Instance.Register<GCInitStore>(HandleInitStorage);
    }

    void HandleInitStorage(GCInitStore whole)
    {
        if (whole.storeInfoListCount == 0) return;
        _storageInfo.Clear();
        MaxOpenedPage = whole.storeInfoListCount;
        foreach (var page in whole.storeInfoListList) Fill(page);
        Post(STORAGE_REFRESH_UI);       // after a broken line he may be looking at it
    }

    void HandleToStorageResult(GCToStoreResult reply)
    {
        if (!NetManager.ResultSuccess(reply.Result)) return;
        if (!reply.HasBackpackInfo)
        {
            LogCtrl.Error("进包物品为空");
            return;
        }
        _storageInfo.TryAdd(reply.Page, []);
        var item = GetIteminfo(reply.Page, reply.BackpackInfo.Gid);
        if (item is null) _storageInfo[reply.Page].Add(item = new());
        item.Refresh(reply.BackpackInfo);
        TellMoved(item.pos, reply.Page, item);
    }

    void HandleToPackageResult(GCToPackResult reply)
    {
        if (!NetManager.ResultSuccess(reply.Result)) return;
        if (GetPageItemInfo(reply.Page) is not { } page) LogCtrl.Error("仓库入包 删除背包内物品时 页数错误，没有找到页数对应的数据");
        else if (page.RemoveAll(item => item.pos == reply.Gid) == 0) LogCtrl.Error("仓库入包 删除背包内物品时 格子ID 错误，没有找到格子ID对应的数据");
        else TellMoved(reply.Gid, reply.Page);
    }

    void HandleArrangeStorageResult(GCArrageStoreResult reply)
    {
        if (!NetManager.ResultSuccess(reply.Result)) return;
        if (!reply.HasStoreInfo) LogCtrl.Error("整理仓库 返回信息为空");
        else if (!_storageInfo.ContainsKey(reply.StoreInfo.Page)) LogCtrl.Error("整理仓库 页数错误，没有找到页数对应的数据");
        else
        {
            Fill(reply.StoreInfo);
            Post(STORAGE_REFRESH_UI);
        }
    }

    void HandleBuyPageResult(GCBuyPageResult reply)
    {
        if (!NetManager.ResultSuccess(reply.Result)) return;
        MaxOpenedPage = reply.TotalPage;
        _storageInfo.TryAdd(MaxOpenedPage - 1, []);
        MessageTipsManager.ShowMessage(LangStringDefine.Storage_Open_Success);
        Post(STORAGE_REFRESH_OPENPAGE);
    }

    void Fill(StoreInfo page) => _storageInfo[page.Page] = [.. page.packInfoList.Select(ItemOf)];

    static PackageItem ItemOf(BackpackInfo record)
    {
        var item = new PackageItem();
        item.Refresh(record);
        return item;
    }

    /// <param name="change">The slot, its page and, unless it is empty now, what lies there.</param>
    void TellMoved(params object?[] change)
    {
        MessageController.Instance.SendNotification(STORAGE_REFRESH_UI_SINGLEPOS, this, null, change);
        TipsManager.Instance.HideTips();
    }
}
