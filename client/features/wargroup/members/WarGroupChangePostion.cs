/// <summary>Opens the seats for a member below the player.</summary>
public sealed class WarGroupChangePostion : PlayerBF
{
    protected override bool CanShowButton() =>
        PlayerId is { } id && WarGroupManager.Instance.UserMay(EWarGroupMemberPrivilege.Privilege_SetPosition)
        && WarGroupManager.Instance.IsBiggerThanPlayer(id);

    protected override void Do(long playerId) => Screens.OpenMutexUI(EnumUIType.WarGroupPosSettingPanel, [playerId]);
}
