/*
 * Keeps the state of each VIP level's gifts as the server reports it, and answers from it for the
 * VIP page and the red points. The login push replaces vipList, and a received gift changes one
 * entry; both then post Shop_Refresh_Red_Point. ShowVipUI leaves the wanted level in ViewVipLevel
 * before it opens the shop, where VIPUI picks it up.
 */
using static NotificationNames;

/// <summary>Which VIP gifts are taken, and the red point of the shop's button.</summary>
public sealed partial class ShopModule
{
    /// <summary>Where <see cref="IsShowVIPRedPoint"/> looks, seen from its level.</summary>
    public const int Below = 1, At = 2, Above = 3;

    public const int VipViewLimitSetting = 2405;

    /// <summary>
    /// The gift numbers are the Type of both request and reply. Asking for Below with level 30
    /// covers levels 0 to 29, which lets HasRedPoint look at the whole list with one call.
    /// </summary>
    const int freeGift = 0, paidGift = 1, aboveAllLevels = 30;

    readonly List<VipInfo> vipList = [];

    public static int maxVipLevel => PrototypeManager.Instance.GetTableCount<VipPrototype>() - 1;

    /// <summary>The level on which the VIP page opens; -1 for the player's own.</summary>
    public int ViewVipLevel { get; set; } = -1;

    public static void SendBuyGift(int level, bool isFree) =>
        Send(new CGRecvGift { VipId = level, Type = isFree ? freeGift : paidGift });

    /// <summary>
    /// Null for a level without an entry, which the VIP page treats as a level whose gifts can't be
    /// taken yet.
    /// </summary>
    public VipInfo? GetCurrentVipInfo(int level) => vipList.Find(info => info.VipId == level);

    /// <summary>Whether a free gift waits below, at or above a level.</summary>
    public bool IsShowVIPRedPoint(int level, int status) =>
        vipList.Exists(info => info.FreeGiftState == 0 && info.VipId <= PlayerVipLevel && status switch
        {
            Below => info.VipId < level,
            At => info.VipId == level,
            Above => info.VipId > level && info.VipId <= maxVipLevel,
            _ => false,
        });

    public bool HasRedPoint(int tab) =>
        tab == ShopUI.defaultVipId ? IsShowVIPRedPoint(aboveAllLevels, Below) : tab == ShopUI.defaultReturnPackageId && IsShowRewardPackage;

    public void ShowVipUI(int viewLevel)
    {
        // Set before the shop opens, because VIPUI reads it in OnEnabled and then puts it back to
        // -1.
        ViewVipLevel = viewLevel;
        Screens.OpenMutexUI(true, EnumUIType.ShopUI, [SystemPrototype.GetStringParam(shopTabsSetting), $"{ShopUI.defaultVipId}"]);
    }

    /// <summary>Opens the first level that has the item among its gifts.</summary>
    public void ShowVipUIByItemId(int itemId)
    {
        // Takes the first row in table order whose free or paid gift holds the item. Without one
        // the level is -1, which VIPUI turns into the player's own level.
        int level = VipPrototype.All
            .Find(row => row.FreeGift.Concat(row.BuyGift).Any(gift => gift.ID == itemId))?.PrototypeId ?? -1;
        if (level < 0) LogCtrl.Error($"在VIP表中没有找到ID={itemId}的物品！");
        if (SystemPrototype.GetIntParam(VipViewLimitSetting) + PlayerVipLevel < level) LogCtrl.Error("要查看的等级高于限制等级！");
        ShowVipUI(level);
    }

    void handleGCLoginPushVip(GCLoginPushVip push)
    {
        vipList.Clear();
        vipList.AddRange(push.vipInfoList);
        Post(Shop_Refresh_Red_Point);
    }

    void handleGCRecvGift(GCRecvGift reply)
    {
        if (reply.Result == 0) return;
        // A level that has no entry yet gets one here, so that the gift's new state has somewhere
        // to be kept.
        if (GetCurrentVipInfo(reply.VipId) is not { } info) vipList.Add(info = new() { VipId = reply.VipId });
        if (reply.Type == freeGift) info.FreeGiftState = 1;
        if (reply.Type == paidGift) info.BuyGiftState = 1;
        Post(Shop_Vip_Result);
        Post(Shop_Refresh_Red_Point);
    }

    void handleShopRedPoint(Notification notification)
    {
        // The setting holds the tabs' ids separated by colons. The button is marked as soon as one
        // of these tabs has a red point.
        int[] normalShopList = XmlUtil.ParseString<int>(SystemPrototype.GetStringParam(shopTabsSetting), [':']);
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.ShoppingMallButton, normalShopList.Any(HasRedPoint));
    }
}
