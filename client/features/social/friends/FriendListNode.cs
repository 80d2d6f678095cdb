/*
 * Switches the left side between the call history and the contacts, and shows red points on both
 * tabs. OnWake adds the two views and the listeners; RefreshListView then picks the view from the
 * current partner, both when the node is enabled and when a chat is opened from elsewhere.
 */
using Engine.UI;

/// <summary>The left of the friends' page: recent partners or contacts, and the way to new friends.</summary>
[Control("Friend_ListNode")]
public sealed class FriendListNode : Component
{
    /// <summary>
    /// These page numbers follow the order in which OnWake adds the views, so change both together.
    /// </summary>
    const int history = 0, contacts = 1;

    [Child("btnAddition")] readonly Button btnAddition = null!;
    [Child("togHistory")] readonly Toggle togHistory = null!;
    [Child("togContacts")] readonly Toggle togContacts = null!;
    [Child("Pages")] readonly TabPages views = null!;

    public void SetActiveFriend() => views.Get<FriendViewContacts>()?.ActiveFriendGroup(EnumFriendType.Friend);

    /// <summary>Shows the view in which the current partner stands.</summary>
    public void RefreshListView()
    {
        // GetFriendType puts the call history last: a friend who is also a recent partner counts
        // as Friend and leads to the contacts. No partner, or one on no list, gives NONE and leads
        // to the history.
        var type =
            FriendManager.Instance.CurChatFriend is { } partner ? FriendManager.GetFriendType(partner.PlayerID) : EnumFriendType.NONE;
        views.Show(FriendManager.GetShowFriendList().Contains(type) ? contacts : history);
        FriendModule.Instance.RefreshFriendTabRedPoint();
    }

    protected override void OnWake()
    {
        views.Add<FriendViewCallHistory>(togHistory);
        views.Add<FriendViewContacts>(togContacts);
        btnAddition.OnClick(() =>
            FriendRecommendManager.Instance.RequestRecommend(EnumRecommendType.Friend, opens: true, clearsWait: true));
        this.Listen(NotificationNames.FRIEND_TOGGLE_REDPOINT, RefreshToggleRedPoint);
        this.Listen(NotificationNames.FRIEND_REFRESH_LIST, () => FriendModule.Instance.RefreshFriendTabRedPoint());
        // OpenFriendChat sets the partner without FRIEND_SELECT and sends this instead, so the
        // view has to be chosen here.
        this.Listen(NotificationNames.FRIEND_SEND_MSG, () =>
        {
            SetActiveFriend();
            RefreshListView();
        });
    }

    protected override void OnEnabled() => RefreshListView();

    void RefreshToggleRedPoint(Notification notification)
    {
        togHistory.ShowRedPoint(notification.GetParam<bool>(0));
        togContacts.ShowRedPoint(notification.GetParam<bool>(1));
    }
}
