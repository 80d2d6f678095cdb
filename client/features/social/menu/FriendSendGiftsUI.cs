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
        UIItemFreshUtility.RefreshFriend(person, Friend);
        if (Friend is { } receiver && PreferenceLogicEidActivitis.GetInstance() is { } festival)
            gifts.Show(festival.GetAllSendButtonData(), (SendGiftsItem row, EidActivitisPrototype gift) => row.Init(gift, receiver));
        cancel.OnClick(() =>
        {
            var friend = Friend;
            Close();
            FriendManager.OpenFriendOperateTip(friend);
        });
    }
}
