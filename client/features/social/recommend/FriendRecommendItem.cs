using Engine.UI;

/// <summary>A stranger: a possible friend, who can be added, or a possible master or apprentice, who can be talked to.</summary>
[Control("Friend_RecommendItem")]
public sealed class FriendRecommendItem : Component, ICell<FriendInfo>, ICell<NovitiateInfo>
{
    [Child("itemInfo")] readonly UIItemNormalScr person = null!;
    [Child("btnMore")] readonly Button btnMore = null!;
    [Child("btnAdd")] readonly Button btnAdd = null!;
    [Child("btnChat")] readonly Button btnChat = null!;

    FriendInfo? shown;

    public void Show(FriendInfo info)
    {
        shown = info;
        UIItemFreshUtility.RefreshFriend(person, info);
        (btnAdd.Node.Active, btnChat.Node.Active) = (!FriendManager.IsFriend(EnumFriendType.Friend, info.PlayerID), false);
    }

    public void Show(NovitiateInfo info)
    {
        shown = FriendManager.CreateFriendInfo(info);
        UIItemFreshUtility.RefreshNovitiate(person, info);
        (btnAdd.Node.Active, btnChat.Node.Active) = (false, true);
    }

    protected override void OnWake()
    {
        btnMore.OnClick(() => FriendManager.OpenFriendOperateTip(shown));
        btnAdd.OnClick(() => FriendModule.Instance.SendMsgAdditionFriend(shown!.PlayerID));
        btnChat.OnClick(() => FriendManager.Instance.OpenFriendChat(shown));
    }
}
