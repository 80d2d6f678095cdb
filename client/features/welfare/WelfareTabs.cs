/*
 * Decides which programmes the welfare window lists, in which order, and which page belongs to
 * each. Listed walks through the fixed order and asks each programme's condition; GiftManager
 * passes the result on, and GiftUI compares it with its menu to add and remove tabs. No result is
 * kept, so a changed state shows at the next call.
 */
using static EnumSystemOpen;

/// <summary>The programmes of the welfare window: each one's page, and while it is listed.</summary>
public static class WelfareTabs
{
    /// <summary>
    /// A programme needs its place here and its line in tabs: without the place it is never listed,
    /// without the line it is skipped. GiftUI opens on the first one here that is listed and open
    /// to the player, so moving an entry can change the opening tab.
    /// </summary>
    static readonly EnumSystemOpen[] order =
    [
        MonthCard, DayGift, Welfare_Journey, Welfare_Register, Welfare_Level, Welfare_Online, Welfare_CumulativeLogin,
        Welfare_MoneyTree, Welfare_RewardRecovery, Welfare_ReturnReward, Welfare_WishingTree, Welfare_BackFlow,
    ];

    /// <summary>A programme joins with its line.</summary>
    static readonly Dictionary<EnumSystemOpen, (MenuPage Page, Func<bool> IsListed)> tabs = new()
    {
        [MonthCard] = (MenuPage.Of<GiftMonthCardUI>(), () => true),
        [DayGift] = (MenuPage.Of<Gift_DayGiftUI>(), () => true),
        [Welfare_Journey] = (MenuPage.Of<GiftNodeJourney>(), () => GiftJourneyModule.Instance.IsOpen && IsUnlocked(Welfare_Journey)),
        [Welfare_Register] = (MenuPage.Of<GiftNodeRegister>(), () => true),
        [Welfare_Level] = (MenuPage.Of<GiftNodeLevel>(), () => GiftModule.Instance.IsShowUILevel),
        [Welfare_Online] = (MenuPage.Of<GiftNodeOnline>(), () => GiftOnlineModule.Instance.IsShowUI),
        [Welfare_CumulativeLogin] = (MenuPage.Of<GiftNodeCumulativeLogin>(), () => GiftCumulativeLoginModule.Instance.IsShowUI),
        [Welfare_MoneyTree] = (MenuPage.Of<GiftNodeMoneyTree>(), () => true),
        [Welfare_RewardRecovery] =
            (MenuPage.Of<GiftNodeRewardRecovery>(), () => GiftManager.Instance.HasRewardRevovery()
                || GiftManager.Instance.IsTempRewardRecovery),
        [Welfare_ReturnReward] =
            (MenuPage.Of<GiftNodeReturnReward>(), () => GiftModule.Instance.IsShowReturnReward
                && !GiftModule.Instance.IsReturnRewardComplete()),
        [Welfare_WishingTree] = (MenuPage.Of<GiftNodeWishingTree>(), () => IsUnlocked(Welfare_WishingTree)),
        [Welfare_BackFlow] = (MenuPage.Of<BackFlowNodeUI>(), () => BackFlowModule.Instance.IsBackFlow),
    };

    /// <summary>
    /// The conditions are functions and run only now, so the modules they ask must be ready at this
    /// call, not when the table is built.
    /// </summary>
    public static List<EnumSystemOpen> Listed() => [.. order.Where(type => tabs.TryGetValue(type, out var tab) && tab.IsListed())];

    /// <summary>
    /// An unknown type gives the default pair, and so null instead of an exception.
    /// </summary>
    public static MenuPage? PageOf(EnumSystemOpen type) => tabs.GetValueOrDefault(type).Page;

    /// <summary>
    /// Asks without a message to the player; GiftUI uses IsOpen with a message for the click on a
    /// tab.
    /// </summary>
    static bool IsUnlocked(EnumSystemOpen type) => SystemOpenLimitManager.Instance.IsAlreadyOpen(type);
}
