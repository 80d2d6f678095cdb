/// <summary>Makes friends with a player who isn't one yet.</summary>
public sealed class AddFriendBF : PlayerBF
{
    protected override bool CanShowButton() =>
        base.CanShowButton() && !(PlayerId is { } id && FriendManager.IsFriend(EnumFriendType.Friend, id));

    protected override void Do(long playerId) => FriendModule.Instance.SendMsgAdditionFriend(playerId);
}
