/*
 * Leads the player from an account over the agreement to a connection with a server. OnLoad wires
 * buttons and notifications, then runs checkUserProtocol, at once or after the reason box;
 * Login_SDKLoginSuccess runs it again once an account is known. With the agreement given,
 * FetchNews asks for notices and servers, and the replies come back as notifications to
 * handleGetNotice and handleGetServerList. The server to enter is kept in lastLoginServer, and
 * btnEnter_Click connects to it only when its checks have passed. Ticking tgLaw is what saves an
 * agreement, through tgLaw_Click.
 */
using Engine.UI;

/// <summary>The login screen: the server to play on, the terms to agree to, and the way in.</summary>
/// <remarks>Its parameter, if any, tells the player why he is here again.</remarks>
public sealed class LoginUI : WindowUI
{
    const int agreementDepth = 2008, agreementZ = 1500, noticeDepth = 2005, noticeZ = 1800;
    const string greeter = @"Prefabs\Role\NPC\npc_denglunan";

    static readonly Vector3 greeterPlace = new(-488.1f, -112.3f, -569), greeterTurn = new(0, 160, 0), greeterScale = new(75);

    [Child("login/enter")] readonly Node btnEnter = null!;
    [Child("login/notice")] readonly Node btnNotice = null!;
    [Child("login/login/selectServer")] readonly Node btnSelectServer = null!;
    [Child("login/login/serverName")] readonly Label lblServerName = null!;
    [Child("login/login/noServer")] readonly Node noServer = null!;
    [Child("login/login/serverStatus")] readonly Sprite spServerStatus = null!;
    [Child("login/btnHierarchical")] readonly Node btnHierarchical = null!;
    [Child("login/language")] readonly Node btnLanguage = null!;
    [Child("login/version")] readonly Label lblVersion = null!;
    [Child("login/adid")] readonly Label lblAdid = null!;
    [Child("login/account")] readonly Label lblAccount = null!;
    [Child("login/loginout")] readonly Node btnLoginout = null!;
    [Child("protocol")] readonly Toggle tgLaw = null!;
    [Child("protocol/Label")] readonly Label lblAgree = null!;
    [Child("protocol/btnxieyi")] readonly Label lblLaw = null!;
    [Child("protocol/btnyinsi")] readonly Label lblLaw2 = null!;
    [Child("protocol/btnaboutme")] readonly Label lbAboutMe = null!;

    [Child("protocol/Land")] readonly Label lblAnd = null!;
    [Child("tickHint")] readonly Node tickHint = null!;
    [Child("greeter")] readonly Node stand = null!;
    [Child("information")] readonly Node goInfo = null!;
    [Child("information/Label")] readonly Node lblInfo = null!;

    LoginModule loginModule = null!;
    /// <summary>
    /// Null until a server list brings one or the player picks one in SelectServerUI. Each new list
    /// sets it again from GetLastLoginServer.
    /// </summary>
    ServerData? lastLoginServer;

    static GamePlatform Platform => Game.Instance.PlatformTools;
    static UIPanelManager Panels => UIControlCenter.UIPanelManager;
    static UserProtocolPrototype? Agreement => UserProtocolPrototype.Of(1);

    /// <summary>The environments in which an agreement has levels, and the player isn't asked before he clicks.</summary>
    static bool HasLevels => Game.Instance.serverType is EnumServerType.Test_Shenhe or EnumServerType.Test_Drovik;

    protected override Backdrop Backdrop => Backdrop.None;

    public override void OnLoad()
    {
        loginModule = ModuleHelper.loginModule!;
        // Without row 1 both labels keep the texts they have. The click handlers below look the
        // row up again on each click and pass a null link if it is missing.
        if (Agreement is { } agreement)
        {
            lblLaw2.Text = agreement.desc1;
            lbAboutMe.Text = agreement.desc2;
        }
        Hear();
        btnEnter.OnClick(btnEnter_Click);
        btnSelectServer.OnClick(btnSelectServer_Click);
        btnNotice.OnClick(btnNotice_Click);
        btnLoginout.OnClick(() => Platform.Logout(""));
        lblLaw.OnClick(() => OpenAgreement(Agreement?.Link, EnumUIType.UserProtocolUI));
        lblLaw2.OnClick(() => OpenAgreement(Agreement?.Link2, EnumUIType.UserSecretProtocolUI));
        lbAboutMe.OnClick(() => OpenPage(Agreement?.Link3));
        btnHierarchical.OnClick(() => Panels.OpenTopUI(agreementDepth, agreementZ, EnumUIType.HierarchicalProtocolUI));
        btnHierarchical.Active = HasLevels;
        btnLanguage.OnClick(LanguageSelect.ShowUI);
        btnLanguage.Active = LanguageSelect.IsShowBtn();
        tgLaw.Changed += tgLaw_Click;
        lblVersion.Text = Lang.Version + Platform.GetVersionName();
        lblAdid.Text = Platform.AdvertisingId;
        lblServerName.Text = "";
        goInfo.Active = lblAnd.Node.Active = Game.Instance.languageType is EnumLanguageType.CN or EnumLanguageType.DROVIK;
        // Has to come after the texts and the visibility of lblAnd are set, because places follow
        // from printed sizes and hidden words are left out.
        JoinWords(lblAgree, lblLaw, lblAnd, lblLaw2);
        lblInfo.OnClick(() => OpenPage(DeviceSettings.Current.FilingAddress));
        Utilities.CharacterTransform(Utilities.CreateUIModel(stand, greeter, greeterScale, out _), greeterPlace, greeterTurn, greeterScale);

        // Notices would lie over the reason, and a failed server list would take its place.
        string reason = Param(0, otherwise: "");
        if (reason == "") checkUserProtocol();
        else Panels.OpenMessageBoxHideClose(reason, Clicks.Handler(checkUserProtocol));
    }

    /// <summary>They read as one sentence, however long each is in the player's language.</summary>
    static void JoinWords(params ReadOnlySpan<Label> words)
    {
        const float space = 5;
        // The first word stays where it is, so at least one must be given. With lblAgree at 10 and
        // 40 wide, lblLaw goes to 10 + 40 + 5 = 55; if that is 30 wide and lblAnd is hidden,
        // lblLaw2 goes to 55 + 30 + 5 = 90.
        float left = words[0].Node.LocalPosition.X;
        foreach (var word in words)
        {
            if (!word.Node.Active) continue;
            word.Node.LocalPosition = word.Node.LocalPosition with { X = left };
            left += word.PrintedSize.X + space;
        }
    }

    void Hear()
    {
        this.Listen(NotificationNames.Login_GetServerList, handleGetServerList);
        this.Listen(NotificationNames.Login_GetNotice, handleGetNotice);
        this.Listen(NotificationNames.Login_RefreshServerItem, handleRefreshServer);
        this.Listen(NotificationNames.Login_SDKLoginSuccess, checkUserProtocol);
        this.Listen(NotificationNames.Login_User_Accept_Protocol, AcceptProtocol);
    }

    /// <summary>Who has agreed goes on; the others are asked.</summary>
    void checkUserProtocol()
    {
        // Runs again after a login, so all that depends on the account is set anew here, before
        // the return for a player without one.
        lblAccount.Text = Platform.SDKUid;
        btnLoginout.Active = Platform.SDKUid.Length > 0
            && !GamePlatform.Qel_m_types.Contains((EnumPlatFormType)Platform.GetCurrentPlatform());
        // The box shows what is saved for the account. Where that is already an agreement,
        // tgLaw_Click would return early, so the news is fetched just once, below.
        tgLaw.Value = Platform.SDKUid.Length > 0 && loginModule.IsUserAgreeProtocol();
        if (Platform.SDKUid.Length == 0) return;
        // Four cases: who has agreed gets the news; where HasLevels holds, nothing opens and the
        // player must tick or click himself; with a link in row 1 a box shows the text and offers
        // to read more; without one the full agreement screen opens.
        if (tgLaw.Value) FetchNews();
        else if (HasLevels) return;
        else if (Agreement is { Link.Length: > 0 } agreement)
            Panels.OpenProtocolBox(agreement.Desc, Clicks.Handler(AcceptProtocol), Clicks.Handler(ReadProtocol));
        else Panels.OpenTopUI(agreementDepth, agreementZ, EnumUIType.UserProtocolUI);
    }

    void ReadProtocol()
    {
        // Going to read the page ticks the box as well, in every language, unlike AcceptProtocol,
        // which leaves it alone in the Chinese edition.
        tgLaw.Value = true;
        OpenPage(Agreement?.Link);
    }

    void FetchNews()
    {
        loginModule.GetNotice();
        loginModule.GetServerList();
    }

    /// <summary>
    /// The place where an agreement is saved. It needs a tick, an account and no earlier agreement,
    /// so ticking again neither saves nor fetches twice. Clearing the box withdraws nothing that
    /// was saved, but btnEnter_Click looks at the box itself and then refuses to go on.
    /// </summary>
    void tgLaw_Click(Toggle toggle)
    {
        if (toggle.Value) tickHint.Active = false;
        if (!toggle.Value || Platform.SDKUid.Length == 0 || loginModule.IsUserAgreeProtocol()) return;
        loginModule.SaveUserAgreeProtocol();
        FetchNews();
    }

    /// <summary>The Chinese edition wants the box ticked by the player's own hand, so it is pointed out to him.</summary>
    void AcceptProtocol()
    {
        // Saves nothing here: that is left to tgLaw_Click, the handler of the box. In the Chinese
        // edition an unticked box stays so, and the hint appears until the player ticks it.
        if (Game.Instance.languageType != EnumLanguageType.CN) tgLaw.Value = true;
        tickHint.Active = !tgLaw.Value;
    }

    /// <summary>
    /// The checks run in order and the first that fails ends the click: account, ticked box,
    /// suspension, a server chosen, server open. Without an account the click only starts the
    /// login; its success leads to checkUserProtocol and not to Enter, so the player has to click
    /// again.
    /// </summary>
    void btnEnter_Click()
    {
        if (Platform.SDKUid.Length == 0)
        {
            if (Game.Instance.isUseSDK) Panels.OpenConnectingUI();
            Platform.Login("");
        }
        else if (!tgLaw.Value)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.AgreeFirst);
            tickHint.Active = true;
        }
        else if (Platform.SuspendFlag == 1) Panels.OpenMessageBoxHideClose(WhySuspended(), null);
        else if (lastLoginServer is null) MessageTipsManager.ShowMessage(LangStringDefine.Server_Login_No_Server);
        else if (lastLoginServer.IsClosed) MessageTipsManager.ShowMessage(LangStringDefine.Server_Login_Fix);
        else Enter(lastLoginServer);
    }

    /// <summary>
    /// Expects a server that btnEnter_Click has found open. The old connection is dropped before
    /// the new one is begun, and the module is told the server's id and name before it connects.
    /// </summary>
    void Enter(ServerData server)
    {
        Platform.CheckVersion();
        NetManager.Instance.DisConnect();
        (loginModule.CurrentServerId, loginModule.CurrentServerName) = (server.ServerId, server.Name);
        Panels.OpenConnectingUI();
        loginModule.ConnectServer(server.Host, server.Port);
    }

    /// <summary>
    /// Asked for only while SuspendFlag is 1. Any SuspendType but 0 reads as forever; with 0 the
    /// text names the time from SuspendEndTime.
    /// </summary>
    static string WhySuspended() => Platform.SuspendType != 0
        ? Lang.Server_Login_Forbidden_Forever
        : Lang.Server_Login_Forbidden_Time.With(TimeManager.Instance.GetTimeSecondFormat(Platform.SuspendEndTime));

    void btnSelectServer_Click()
    {
        // Choosing a server needs an account too, so without one this click starts the login
        // instead.
        if (Platform.SDKUid.Length == 0) Platform.Login("");
        else Screens.OpenMutexUI(false, EnumUIType.SelectServerUI);
    }

    void btnNotice_Click()
    {
        MessageTipsManager.ShowMessage(LangStringDefine.Server_Get_Notice);
        loginModule.GetNotice();
    }

    void handleGetServerList(Notification notification)
    {
        // The field is set even when the result is null, so that btnEnter_Click then reports a
        // missing server.
        lastLoginServer = loginModule.GetLastLoginServer();
        if (lastLoginServer is null) Panels.OpenMessageBox(Lang.Server_None);
        else refreshServer(lastLoginServer);
    }

    void handleRefreshServer(Notification notification)
    {
        // The pick made in SelectServerUI arrives as the notification's content; content of
        // another type is ignored.
        if (notification.Content is ServerData chosen) refreshServer(lastLoginServer = chosen);
    }

    /// <summary>
    /// Only shows the server. Callers set lastLoginServer themselves, and what is shown and what is
    /// entered must stay the same.
    /// </summary>
    void refreshServer(ServerData server)
    {
        (spServerStatus.Node.Active, noServer.Active) = (true, false);
        spServerStatus.SpriteName = LoginModule.GetServerStatusString(server.Status);
        lblServerName.Text = server.Name;
    }

    void handleGetNotice(Notification notification)
    {
        if (loginModule.GetNoticeData() is not null) Panels.OpenTopUI(noticeDepth, noticeZ, EnumUIType.NoticeUI);
    }

    /// <summary>
    /// A web page takes precedence over the game's own screen, which opens when the link is empty
    /// or row 1 is missing.
    /// </summary>
    static void OpenAgreement(string? link, EnumUIType screen)
    {
        if (string.IsNullOrEmpty(link)) Panels.OpenTopUI(agreementDepth, agreementZ, screen);
        else OpenPage(link);
    }

    static void OpenPage(string? link)
    {
        // lbAboutMe has no screen to fall back on, so with an empty link its click does nothing.
        if (string.IsNullOrEmpty(link)) return;
        string page = LocalizationConfig.GetLocalizationJsonString(link);
        LogCtrl.Debug(page);
        App.OpenUrl(page);
    }
}
