/*
 * Builds one foldable group for each contact type and keeps the groups by type, so that later
 * refreshes can find them. Showing the page refills all groups from FriendModule; a list
 * notification refills just the group it names, and only while the page is in view. Both then
 * unfold the group of the current chat partner and lay the table out again.
 */
using Engine.UI;

/// <summary>Friends, blacklist and enemies, as groups that fold.</summary>
[Control("Friend_ViewContacts")]
public sealed class FriendViewContacts : Component
{
    [Child("View")] readonly ScrollView view = null!;
    [Child("groups")] readonly Table table = null!;

    readonly Dictionary<EnumFriendType, FriendGroup> groups = [];

    public void ActiveFriendGroup(EnumFriendType type) => groups.GetValueOrDefault(type)?.SetValue(true);

    protected override void OnWake()
    {
        // Must come before ActiveFriendGroup, which passes over a type that has no group yet.
        table.Show(FriendManager.GetShowFriendList(), (FriendGroup group, EnumFriendType type) => groups[type] = group);
        ActiveFriendGroup(EnumFriendType.Friend);
        this.Listen(NotificationNames.FRIEND_REFRESH_LIST, OnListChanged);
        this.Listen(NotificationNames.FRIEND_SEND_MSG, RefreshCurrent);
    }

    protected override void OnEnabled() => RefreshAllContent();

    void RefreshAllContent()
    {
        foreach (var (type, group) in groups) group.Refresh(FriendModule.Instance.GetFriendGroupInfo(type));
        RefreshCurrent();
        view.ResetPosition();
    }

    void OnListChanged(Notification notification)
    {
        if (!Node.ActiveInTree || notification.Content is not EnumFriendType type || !groups.TryGetValue(type, out var group)) return;
        group.Refresh(FriendModule.Instance.GetFriendGroupInfo(type));
        RefreshCurrent();
    }

    void RefreshCurrent()
    {
        if (FriendManager.Instance.CurChatFriend is { } partner) ActiveFriendGroup(FriendManager.GetFriendType(partner.PlayerID));
        table.Reposition();
    }
}
