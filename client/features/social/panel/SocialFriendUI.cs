using Engine.UI;

/// <summary>The friends' page: the lists, and beside them the private chat with the current partner.</summary>
[Control("Social_FriendUI")]
public sealed class SocialFriendUI : Component
{
    [Child("objFriendNode")] readonly FriendListNode _objFriendList = null!;
    [Child("SelectFriendChat_Object/Title_Label")] readonly Label _objSelectFriendChat = null!;
    [Child("Partner_Label")] readonly Label partnerName = null!;
    [Child("DelBlackList_Button")] readonly Button _btnDelBlackList = null!;

    static FriendInfo? Partner => FriendManager.Instance.CurChatFriend;

    protected override void OnWake()
    {
        _btnDelBlackList.OnClick(Unblock);
        this.Listen(NotificationNames.FRIEND_SELECT, ClickFriendItem);
        this.Listen(NotificationNames.FRIEND_SEND_MSG, ClickFriendItem);
        this.Listen(NotificationNames.FRIEND_REFRESH_LIST, OnListChanged);
    }

    protected override void OnEnabled() => ClickFriendItem();

    protected override void OnDisabled()
    {
        FriendManager.Instance.SetCurrentChatFriend(null, notify: false);
    }

    static void Unblock()
    {
        if (Partner is null) return;
        FriendModule.Instance.PendingRemoval = Partner;
        FriendModule.SendMsgDeleteBlackList(Partner.PlayerID);
    }

    void OnListChanged(Notification notification)
    {
        ClickFriendItem();
        bool isFriendPush = notification.ParamLength == 2;
        if (isFriendPush && FriendManager.Unread is not { RedsCount: > 0 }) _objFriendList.SetActiveFriend();
    }

    void ClickFriendItem()
    {
        if (!Node.ActiveInTree) return;
        bool isBlocked = Partner is not null && FriendManager.IsFriend(EnumFriendType.BlackList, Partner.PlayerID);
        bool hasFriends = FriendModule.Instance.GetFriendInfos(EnumFriendType.Friend) is [_, ..];
        _objSelectFriendChat.Node.Parent!.Active = Partner is null;
        _objSelectFriendChat.Text = LangStringDefine.GetString(hasFriends ? LangStringDefine.Friend_Choose_One : LangStringDefine.Friend_None_Yet);
        partnerName.Text = Partner?.Name ?? "";
        _btnDelBlackList.Node.Active = isBlocked;
    }
}
