/*
 * Fills the war group's first page from WarGroupManager and offers the ways on from it. OnWake
 * wires the buttons and listens for a changed name, declaration or money; OnShown writes the
 * fields from the manager's present state and ends by deciding which buttons appear. The page
 * keeps no copy of the data, so it is as fresh as its last OnShown. Rights are tested both when a
 * button is shown and when it is clicked.
 */
using Engine.UI;
using static EWarGroupMemberPrivilege;
using static NotificationNames;

/// <summary>The first page of the war group's window: who they are and what they own.</summary>
public sealed class WarGroupInfoUI : ShownPage
{
    [Child("icon")] readonly Picture _spWarGroupIcon = null!;
    [Child("desc")] readonly Label _lbDecalara = null!;
    [Child("name")] readonly Label _lbWarGroupName = null!;
    [Child("level")] readonly Label _lbWarGroupLevel = null!;
    [Child("id")] readonly Label _lbWarGroupId = null!;
    [Child("time")] readonly Label _lbCreateTime = null!;
    [Child("owner")] readonly Label _lbChairManName = null!;
    [Child("creater")] readonly Label _lbCreaterName = null!;
    [Child("memberNum")] readonly Label _lbMemberNum = null!;
    [Child("equipPower")] readonly Label _lbFightCore = null!;
    [Child("cash")] readonly Label _lbMoney = null!;
    [Child("cost")] readonly Label _lbCostMoney = null!;
    [Child("lobby")] readonly Label _lbLobbyLevel = null!;
    [Child("house")] readonly Label _lbHouseLevel = null!;
    [Child("bank")] readonly Label _lbBankLevel = null!;
    [Child("skillBuild")] readonly Label _lbSkillBuildLevel = null!;
    [Child("ligeance")] readonly Label _lbLigeance = null!;
    [Child("changeNameBtn")] readonly Button _btnModifyWarGroupName = null!;
    [Child("changeDeclarationBtn")] readonly Button _btnModifyDeclaration = null!;
    [Child("historyBtn")] readonly Button _btnHistory = null!;
    [Child("goHomeBtn")] readonly Button _btnGoHome = null!;
    [Child("settingBtn")] readonly Button _btnSetting = null!;
    [Child("posBtn")] readonly Button _btnPos = null!;
    [Child("helpBtn")] readonly Button _btnHelp = null!;

    static WarGroupManager Group => WarGroupManager.Instance;

    /// <summary>
    /// The wiring is done here and not in OnShown, because OnShown runs again at each of the
    /// notifications below and would repeat it.
    /// </summary>
    protected override void OnWake()
    {
        // The right is asked inside the handler, so it is the one held at the click, not the one
        // held when the page was filled.
        _btnModifyWarGroupName.OnClick(() => OpenIf(Group.UserMay(Privilege_ModifyName), EnumUIType.WarGroupRenamePanel));
        _btnModifyDeclaration.OnClick(() => OpenIf(Group.UserMay(Privilege_ModifyDecalare), EnumUIType.WarGroupModifyDecalaraPanel));
        _btnSetting.OnClick(() => OpenIf(Group.IsChairman(), EnumUIType.WarGroupBuildSetSkillPanel));
        _btnPos.OnClick(() => Screens.OpenMutexUI(EnumUIType.WarGroupPosPanel));
        // Opens no screen by itself, unlike the buttons above; it only sends the request for the
        // history.
        _btnHistory.OnClick(() => WarGroupModule.SendGetWarGroupInfoRequest(WarGroupModule.EGetWargroupInfoType.History));
        _btnGoHome.OnClick(GoHome);
        _btnHelp.OnClick(WarGroupCreateUI.ShowHelp);
        // Each of these changes runs the whole of OnShown, so the buttons are judged anew along
        // with the texts. Other changes, such as a building's level, show at the next OnShown.
        foreach (string change in (string[])[WARGROUP_UI_REFRESH_NAME, WARGROUP_UI_REFRESH_DECLARATION, WARGROUP_UI_REFRESH_MONEY])
            ListenWhileShown(change, _ => OnShown());
    }

    protected override void OnShown()
    {
        WarGroupFlagPrototype.Show(_spWarGroupIcon, Group.imageId);
        (_lbWarGroupName.Text, _lbDecalara.Text) = (Group.warGroupname, Group.declaration);
        (_lbWarGroupLevel.Text, _lbWarGroupId.Text) = ($"{Group.level}", $"{Group.showId}");
        (_lbChairManName.Text, _lbCreaterName.Text) = (Group.chairmanName, Group.createName);
        (_lbMemberNum.Text, _lbFightCore.Text) = ($"{Group.memberNum}/{Group.maxMemNum}", $"{Group.fightCore}");
        _lbCreateTime.Text = TimeManager.Instance.GetTimeDayFormat(Group.createTime);
        _lbMoney.Text = $"{Group.money}/{Group.moneyMax}";
        // While the upkeep is unknown the label keeps the text it has. The last argument says
        // whether the money covers it: 500 against an upkeep of 500 does, 499 does not.
        if (Group.Upkeep is { } upkeep) UIUtility.SetLabelText(_lbCostMoney, $"{upkeep}", Group.money >= upkeep);
        (_lbLobbyLevel.Text, _lbHouseLevel.Text) = (LevelOf(EWarGroupBuildType.Lobby), LevelOf(EWarGroupBuildType.House));
        (_lbBankLevel.Text, _lbSkillBuildLevel.Text) = (LevelOf(EWarGroupBuildType.Bank), LevelOf(EWarGroupBuildType.SkillBuild));
        _lbLigeance.Text = Group.GetFortressName();
        // Belongs to each filling, since the player's rights may have changed since the last one.
        ShowButton();
    }

    /// <summary>
    /// The callback speaks up only when the scene change reports false, which is told to the player
    /// as being there already; on true it stays silent.
    /// </summary>
    static void GoHome() => MapTransferManager.Instance.ChangeScene(SceneParamManager.GetWarGroupSceneId(), arrived =>
    {
        if (!arrived) MessageTipsManager.ShowMessage(LangStringDefine.AlreadyThere);
    }, showProgress: false, isOwnWish: true);

    /// <summary>
    /// Name and declaration hang on a privilege each, the settings on being chairman. OnWake guards
    /// the clicks with the same conditions, so a changed rule must be changed in both places.
    /// </summary>
    void ShowButton()
    {
        _btnModifyWarGroupName.Node.Active = Group.UserMay(Privilege_ModifyName);
        _btnModifyDeclaration.Node.Active = Group.UserMay(Privilege_ModifyDecalare);
        _btnSetting.Node.Active = Group.IsChairman();
    }

    static string LevelOf(EWarGroupBuildType building) => Lang.SomeLevel.With(Group.GetBuildLevel(building));

    /// <summary>
    /// A click without the right does nothing and gives no message.
    /// </summary>
    static void OpenIf(bool allowed, EnumUIType screen)
    {
        if (allowed) Screens.OpenMutexUI(screen);
    }
}
