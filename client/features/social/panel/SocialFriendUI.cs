using System.Globalization;
using Engine.UI;

/// <summary>The friends' page: the lists, and beside them the private chat with the current partner.</summary>
[Control("Social_FriendUI")]
public sealed class SocialFriendUI : Component
{
    const int secondsOfAPause = 600;

    [Child("objFriendNode")] readonly FriendListNode _objFriendList = null!;
    [Child("SelectFriendChat_Object/Title_Label")] readonly Label _objSelectFriendChat = null!;
    [Child("Partner_Label")] readonly Label partnerName = null!;
    [Child("DelBlackList_Button")] readonly Button _btnDelBlackList = null!;
    [Child("Chat_View")] readonly ChatConversation _viewChat = null!;
    [Child("Input_Toggle")] readonly ChatInputRow _Input = null!;

    /// <summary>Whose talk is laid out, and the lines that it began with.</summary>
    long? shownPartner;
    List<ChatMessage> loaded = [];

    static FriendInfo? Partner => FriendManager.Instance.CurChatFriend;

    protected override void OnWake()
    {
        _btnDelBlackList.OnClick(Unblock);
        (_Input.Channel, _Input.Send) = (EnumChatChannel.Private, FriendManager.Instance.SendChatMessage);
        this.Listen(NotificationNames.FRIEND_CHAT_CONTENTY, OnLine);
        this.Listen(ClickFriendItem, NotificationNames.FRIEND_SELECT, NotificationNames.FRIEND_SEND_MSG);
        this.Listen(NotificationNames.FRIEND_REFRESH_LIST, OnListChanged);
    }

    protected override void OnEnabled() => ClickFriendItem();

    protected override void OnDisabled()
    {
        FriendManager.Instance.SetCurrentChatFriend(null, notify: false);
        shownPartner = null;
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
        _objSelectFriendChat.Text = hasFriends ? Lang.Friend_Choose_One : Lang.Friend_None_Yet;
        partnerName.Text = Partner is null ? "" : FriendModule.Instance.Latest(Partner).Name;
        _btnDelBlackList.Node.Active = isBlocked;
        (_Input.Node.Active, _Input.Peer) = (Partner is not null, Partner?.PlayerID ?? 0);
        _viewChat.Node.Active = Partner is not null && !isBlocked;
        ShowTalk(isBlocked ? null : Partner?.PlayerID);
    }

    void ShowTalk(long? partner)
    {
        if (partner == shownPartner) return;
        shownPartner = partner;
        if (partner is not { } id) return;
        loaded = ChatModule.Instance.GetListByChannel(EnumChatChannel.Private, id);
        _Input.TakeKeys();
        _viewChat.Show([]);
        startLoadChannelContent(loaded);
    }

    /// <summary>A line is announced a frame after it was filed, and may have been loaded meanwhile.</summary>
    void OnLine(Notification notification)
    {
        if (shownPartner is not null && notification.Content is ChatMessage line && !loaded.Contains(line)) startLoadChannelContent([line]);
    }

    /// <summary>The time stands below a line that came after a pause, and below the last one when that is old.</summary>
    void startLoadChannelContent(List<ChatMessage> lines)
    {
        for (int i = 0; i < lines.Count; i++)
        {
            long sent = lines[i].SendTime;
            bool isLast = i == lines.Count - 1;
            long before = i > 0 ? lines[i - 1].SendTime : sent;
            long pause = isLast ? TimeManager.Instance.GetUnix() - sent : sent - before;
            _viewChat.Add(lines[i]);
            if (pause <= secondsOfAPause || sent is <= 0 or > uint.MaxValue) continue;
            string time = TimeManager.Instance.ToServerLocalTime(sent * 1000).ToString("yyyy-MM-dd-HH:mm:ss", CultureInfo.InvariantCulture);
            _viewChat.Add<FriendAddItem>(FriendAddItem.ControlName, FriendAddItem.Height)?.SetContent(time, showsLine: true);
        }
    }
}
