/*
 * Lists online friends or nearby players as TeamGuest objects and sends them invitations. A tab
 * doesn't switch the list itself: Ask sends a notification, on which TeamMemberUI activates the
 * panel, calls SetType and then RefreshInviteInfosList, the same path that an empty place in the
 * team takes. The guests stay in one list, where a row sets IsInvited and TakeBack clears it.
 */
using System.Globalization;
using Engine.UI;

/// <summary>The friends who are online, or the players nearby, to invite them.</summary>
public sealed class TeamInviteMemberUI : TeamSubPanel
{
    /// <summary>
    /// These travel as a notification's content and are read back as int, so another type would
    /// fall back to Friends.
    /// </summary>
    public const int Friends = 0, NearPlayers = 1;

    [Child("PlayerInfoList")] readonly CellList grid_Obj = null!;
    [Child("Button_Invite")] readonly Node button_Invite = null!;
    [Child("Button_Refresh")] readonly Node button_Refresh = null!;
    [Child("Toggle_Friends")] readonly Toggle friendsTab = null!;
    [Child("Toggle_Near")] readonly Toggle nearTab = null!;

    List<TeamGuest> guests = [];
    int type;

    /// <summary>
    /// Takes the number before the first comma: "30,50" would give 30.
    /// </summary>
    static int MostRows => int.Parse(SystemPrototype.GetStringParam(TeamModule.ListRows).Split(',')[0], CultureInfo.InvariantCulture);

    /// <summary>Has the open team window show this panel.</summary>
    public static void Ask(object sender, int type) =>
        MessageController.Instance.SendNotification(NotificationNames.TEAM_SHOW_INVITE_PANEL, sender, type);

    public void SetType(int kind)
    {
        // An unknown kind keeps the previous type, which the next refresh then shows.
        if (kind is not (Friends or NearPlayers)) return;
        type = kind;
        (type == NearPlayers ? nearTab : friendsTab).Value = true;
    }

    public void RefreshInviteInfosList()
    {
        bool near = type == NearPlayers;
        // Copied into a list, because IsInvited lives in these objects; a query run anew at each
        // drawing would make fresh guests without their marks.
        guests = [.. near ? PlayersInView() : OnlineFriends()];
        (button_Invite.Active, button_Refresh.Active) = (!near && guests is not [], near);
        grid_Obj.Show(guests);
        grid_Obj.ScrollTo(0);
    }

    protected override void OnWake()
    {
        friendsTab.OnClick(() => Ask(this, Friends));
        nearTab.OnClick(() => Ask(this, NearPlayers));
        button_Refresh.OnClick(RefreshInviteInfosList);
        button_Invite.OnClick(InviteAll);
        this.Listen(NotificationNames.TEAM_NOT_INVITED, TakeBack);
    }

    /// <summary>Whom the invitation didn't reach, or who has said no, can be invited again.</summary>
    void TakeBack(Notification refusal)
    {
        // The refusal names the guest by ID or by nickname, so both are compared. An ID must come
        // as a long, since Equals finds a boxed int unequal to it. The others keep their marks.
        foreach (var guest in guests)
            guest.IsInvited &= !Equals(refusal.Content, guest.Player.PlayerID) && !Equals(refusal.Content, guest.Player.NickName);
        grid_Obj.Show(guests);
    }

    /// <summary>
    /// A null answer from the friend module counts as an empty list.
    /// </summary>
    static IEnumerable<TeamGuest> OnlineFriends() =>
        from friend in (FriendModule.Instance.GetFriendInfos(EnumFriendType.Friend, static info => info.Online == 1) ?? []).Take(MostRows)
        where !Team.IsTeammate(friend.PlayerID)
        select Guest(friend.PlayerID, friend.Name, friend.Profession, friend.Level, (int)friend.BattleNum, friend.Friendly);

    static IEnumerable<TeamGuest> PlayersInView() =>
        from player in EntityManager.Instance.GetEntityForType<PlayerEntity>(EEntityType.Player)
            .Where(static player => !player.IsInScreen && !Team.IsTeammate(player.entityId)).Take(MostRows)
        let power = player.GetIntAttribute((int)EnumAttributeType.Fighting)
        select Guest(player.entityId, player.entityName, player.profession, player.level, power, friendliness: 0);

    static TeamGuest Guest(long id, string name, int profession, int level, int power, int friendliness) =>
        new(new() { PlayerID = id, NickName = name, ProfessionId = profession, Level = level, FightValue = power }, friendliness);

    /// <summary>
    /// Its button shows only for a filled list of friends. Hiding the panel then brings the members
    /// back by way of OnDisabled.
    /// </summary>
    void InviteAll()
    {
        Team.SendInvitation(guests.Select(static guest => guest.Player.PlayerID));
        Hide();
    }
}
