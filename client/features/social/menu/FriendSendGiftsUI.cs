using Engine.UI;

/// <summary>The festival's gifts that a friend can be sent. Parameter: his <see cref="FriendInfo"/>.</summary>
public sealed class FriendSendGiftsUI : WindowUI
{
    [Child("itemInfo")] readonly UIItemNormalScr person = null!;
    [Child("Cancel_Button")] readonly Button cancel = null!;

    FriendInfo? Friend => Param<object?>(0, otherwise: null) as FriendInfo;

    public override void OnLoad()
    {
        UIItemFreshUtility.RefreshFriend(person, Friend);
        cancel.OnClick(() =>
        {
            var friend = Friend;
            Close();
            FriendManager.OpenFriendOperateTip(friend);
        });
    }
}
