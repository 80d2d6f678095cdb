/// <summary>Opens the menus of a member and of the calls for members, beside the pointer.</summary>
public static class TeamMenus
{
    const int memberMenu = 100, callMenu = 104;

    static readonly EnumButtonFunction[] memberDeeds =
    [
        EnumButtonFunction.ChangeCaptainBF, EnumButtonFunction.KickTeamBF, EnumButtonFunction.CheckPlayerInfoBF,
        EnumButtonFunction.AddFriendBF, EnumButtonFunction.ApplyCaptainBF,
    ];

    public static void ShowMember(TeamMember member) =>
        Show(memberMenu, memberDeeds.ToDictionary(deed => deed, object? (_) => member.PlayerID));

    public static void ShowCalls() => Show(callMenu, null);

    static void Show(int menu, Dictionary<EnumButtonFunction, object?>? parameters) =>
        PopMenu.Show(menu, new(Input.Pointer, 0), parameters, isScreenPos: true);
}
