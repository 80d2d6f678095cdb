/// <summary>Puts a member below the player out of the group.</summary>
public sealed class WarGroupKickOut : PlayerBF
{
    protected override bool CanShowButton() =>
        PlayerId is { } id && WarGroupManager.Instance.UserMay(EWarGroupMemberPrivilege.Privilege_KickOutMember)
        && id != WarGroupManager.Instance.chairmanId && WarGroupManager.Instance.IsBiggerThanPlayer(id);

    protected override void Do(long playerId) => WarGroupModule.SendWarGroupKickOutRequest(playerId);
}
