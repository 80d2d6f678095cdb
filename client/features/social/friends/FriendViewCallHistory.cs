/// <summary>Those with whom the player has lately talked in private, below his current partner.</summary>
[Control("Friend_ViewCallHistory")]
public sealed class FriendViewCallHistory : Component
{
    /// <summary>
    /// A null history list would stop the refresh here; FriendModule puts a group for this type in
    /// its dictionary on load.
    /// </summary>
    [Child("table")] readonly CellList list = null!;

    protected override void OnWake()
    {
        this.Listen(EventRefreshCallHistory, NotificationNames.FRIEND_REFRESH_LIST, NotificationNames.FRIEND_SEND_MSG);
    }

    protected override void OnEnabled() => EventRefreshCallHistory();

    void EventRefreshCallHistory()
    {
        // Notifications also come while the tab is hidden; OnEnabled builds the list again when it
        // is shown, so nothing is lost by leaving.
        if (!Node.ActiveInTree) return;
        var module = FriendModule.Instance;
        var partners = module.GetFriendInfos(EnumFriendType.CallHistory)!.Select(module.Latest)
            .Order(Comparer<FriendInfo>.Create(FriendManager.CompareToFriendRecent)).ToList();
        // He goes in front after the sort, and DistinctBy keeps the first of equal ids: partner 7
        // with a history of 5, 7, 9 gives 7, 5, 9.
        if (FriendManager.Instance.CurChatFriend is { } current) partners.Insert(0, module.Latest(current));
        list.Show(partners.DistinctBy(partner => partner.PlayerID));
    }
}
