/*
 * Lists the gifts of a running festival and hands each row its gift and the friend who is to
 * receive it. The friend's picture follows changes of the friend lists, while the rows are filled
 * once, on load. Cancelling leads back to the menu of actions for the same friend.
 */
using Engine.UI;

/// <summary>The festival's gifts that a friend can be sent. Parameter: his <see cref="FriendInfo"/>.</summary>
public sealed class FriendSendGiftsUI : WindowUI
{
    [Child("itemInfo")] readonly UIItemNormalScr person = null!;
    [Child("Menu_Grid")] readonly CellList gifts = null!;
    [Child("Cancel_Button")] readonly Button cancel = null!;

    FriendInfo? Friend => Param<object?>(0, otherwise: null) as FriendInfo;

    public override void OnLoad()
    {
        this.Follow(ShowFriend, NotificationNames.FRIEND_REFRESH_LIST);       // each gift brings them closer
        RefreshGifts();
        cancel.OnClick(() =>
        {
            // Read before Close, so that the closed window's parameters are no longer needed.
            var friend = Friend;
            Close();
            FriendManager.OpenFriendOperateTip(friend);
        });
    }

    /// <summary>The festival may end while he chooses.</summary>
    public override void OnUpdate(float deltaTime)
    {
        // Only a window that has listed gifts closes itself; one opened without a festival stays
        // until it is cancelled or closed otherwise.
        if (gifts.Count > 0 && PreferenceLogicEidActivitis.GetInstance() is null) Close();
    }

    void RefreshGifts()
    {
        if (Friend is { } receiver && PreferenceLogicEidActivitis.GetInstance() is { } festival)
            gifts.Show(festival.GetAllSendButtonData(), (SendGiftsItem row, EidActivitisPrototype gift) => row.Init(gift, receiver));
    }

    void ShowFriend() => UIItemFreshUtility.RefreshFriend(person, Friend is { } friend ? FriendModule.Instance.Latest(friend) : null);
}
