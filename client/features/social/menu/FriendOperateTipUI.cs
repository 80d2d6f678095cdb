/*
 * Offers the actions possible with one player in a menu that stays hidden until his team status is
 * known. OnLoad takes the player and the pointer's place, wires the buttons and sends the team
 * question; OnTeamStatus picks out the answer meant for this window, and SetContentInfo shows the
 * buttons that fit friendship, blacklist, festival and team. Buttons wired through Offer close the
 * window and then act, while Add checks first and closes last.
 */
using Engine.UI;

/// <summary>What can be done with a player of a list or a chat line, beside the pointer. Parameter: his <see cref="FriendInfo"/>.</summary>
public sealed class FriendOperateTipUI : WindowUI
{
    const int withoutTeam = 0, inTeam = 1, margin = 16;

    [Child("Container_Widget")] readonly Widget container = null!;
    [Child("itemInfo")] readonly UIItemNormalScr person = null!;
    [Child("Menu_Grid")] readonly Grid menu = null!;
    [Child("GetInfo_Button")] readonly Node view = null!;
    [Child("Addition_Button")] readonly Node add = null!;
    [Child("Delete_Button")] readonly Node delete = null!;
    [Child("BlackList_Button")] readonly Node block = null!;
    [Child("DelBlackList_Button")] readonly Node unblock = null!;
    [Child("InviteTeam_Button")] readonly Node invite = null!;
    [Child("JoinTeam_Button")] readonly Node join = null!;
    [Child("SendMsg_Button")] readonly Node talk = null!;
    [Child("SendGifts_Button")] readonly Node gift = null!;

    FriendInfo info = null!;
    Vector3 pointer;

    protected override Backdrop Backdrop => Backdrop.Clear;

    protected override bool ClosesOnClickBeside => true;

    static FriendModule Module => FriendModule.Instance;

    public override void OnLoad()
    {
        container.Node.Active = false;      // until the server has said whether he has a team
        // Without a FriendInfo nothing is wired, heard or asked, so the menu stays hidden and the
        // unset info is not used by an answer.
        if (Param<object?>(0, otherwise: null) is not FriendInfo given) return;
        (info, pointer) = (given, UIRoot.Current!.FromPixels(Input.Pointer));
        long id = info.PlayerID;
        Offer(view, () => CharacterModule.SendMsgCGViewOtherPlayerMsg(id));
        Offer(delete, () => Module.SendMsgDeleteFriend(id));
        Offer(block, () => ChangeBlackList(FriendModule.SendMsgAdditionBlackList));
        Offer(unblock, () => ChangeBlackList(FriendModule.SendMsgDeleteBlackList));
        Offer(invite, () => TeamModule.Instance.SendInvitation(id));
        Offer(join, () => TeamModule.Instance.SendApply(0, id));
        Offer(talk, () => FriendManager.Instance.OpenFriendChat(info));
        Offer(gift, () => Screens.OpenUI(EnumUIType.Panel_FriendSendGiftsUI, [info]));
        add.OnClick(Add);
        // Listening starts before the question goes out, so the answer can't come unheard.
        this.Listen(NotificationNames.TEAM_REFRESH_PLAYER_STATUS, OnTeamStatus);
        TeamModule.Instance.SendGetPlayerTeamStatus(id, EnumCheckPlayerTeamStatusType.FriendOperateTipUI);
    }

    /// <summary>It gives way to a question: a late click on an answer isn't meant for what stands here.</summary>
    public override void OnUpdate(float deltaTime)
    {
        if (UIControlCenter.UIPanelManager.GetMsgBoxOpen()) Close();
    }

    void OnTeamStatus(Notification answer)
    {
        // The notification names who asked; answers meant for other askers are passed over.
        bool isMine = answer.GetParam<EnumCheckPlayerTeamStatusType>(0) == EnumCheckPlayerTeamStatusType.FriendOperateTipUI;
        if (isMine && answer.Content is int status) SetContentInfo(status);
    }

    void Offer(Node button, Action deed) => button.OnClick(() =>
    {
        // The window goes first, so that what the deed opens, such as the gift window, doesn't
        // come up while this one still stands.
        Close();
        deed();
    });

    void Add()
    {
        // He may have become a friend since the menu was drawn, or be the player himself; then
        // nothing is sent and the window stays.
        if (info.PlayerID == EntityManager.UserId || Module.IsFriend(EnumFriendType.Friend, info.PlayerID)) return;
        Module.SendMsgAdditionFriend(info.PlayerID);
        Close();
    }

    void ChangeBlackList(Action<long> send)
    {
        // Must be set before sending, as the answer takes the person for its tip from here.
        Module.PendingRemoval = info;
        send(info.PlayerID);
    }

    void SetContentInfo(int teamStatus)
    {
        bool isFriend = Module.IsFriend(EnumFriendType.Friend, info.PlayerID);
        bool isBlocked = Module.IsFriend(EnumFriendType.BlackList, info.PlayerID);
        container.Node.Active = true;
        (delete.Active, add.Active) = (isFriend, !isFriend);
        (unblock.Active, block.Active) = (isBlocked, !isBlocked);
        gift.Active = isFriend && PreferenceLogicEidActivitis.GetInstance() is not null;
        // Status 0 allows only the invitation and 1 only the request to join; any other number
        // hides both.
        invite.Active = teamStatus == withoutTeam && !TeamModule.Instance.IsFull;
        join.Active = teamStatus == inTeam && !TeamModule.Instance.IsInTeam;
        UIItemFreshUtility.RefreshFriend(person, Module.Latest(info));
        menu.Reposition();
        // Measured after Reposition, since hidden buttons change the bounds. With the menu at Y
        // -60 and its lower edge at -200 the height is 16 + 260 = 276.
        container.Height = margin - (int)(menu.Node.LocalPosition.Y + Bounds.Of(menu.Node).Min.Y);
        // Needs the new height: a pointer at (300, -100), width 200 and height 276 put the
        // container at (100, 176).
        SetPosition();
    }

    /// <summary>A corner at the pointer, and the rest towards the middle of the window.</summary>
    void SetPosition() => container.Node.LocalPosition =
        pointer + new Vector3(pointer.X < 0 ? 0 : -container.Width, pointer.Y < 0 ? container.Height : 0, 0);
}
