/// <summary>
/// What the account service knows: the account, the servers, the notices; and whether the player has agreed to the terms.
/// </summary>
public sealed partial class LoginModule
{
    /// <summary>
    /// One stored text holds the agreements of all accounts that used this device, told apart by
    /// SDKUid.
    /// </summary>
    const string USER_PROTOCOL_KEY = "vq.user.protocol";
    const int success = 1;

    readonly Dictionary<int, GroupData> serverDict = [];
    readonly List<ServerData> lastLoginList = [], hasRoleList = [], recommendList = [];
    /// <summary>
    /// Each id here must also be a key of serverDict, since GetLastLoginServer looks it up
    /// unchecked. handleGetServerList fills and clears the two together.
    /// </summary>
    readonly List<int> groupList = [];
    NoticeData? noticeData;

    public IReadOnlyDictionary<int, GroupData> ServerDict => serverDict;

    /// <summary>The groups' ids, in the order in which they first came.</summary>
    public IReadOnlyList<int> GroupList => groupList;

    public IReadOnlyList<ServerData> LastLoginList => lastLoginList;
    public IReadOnlyList<ServerData> HasRoleList => hasRoleList;
    public IReadOnlyList<ServerData> RecommendList => recommendList;

    /// <summary>None before the first ones have come.</summary>
    public NoticeData? GetNoticeData() => noticeData;

    /// <summary>Gets the game's account for the platform's.</summary>
    public void GetAccountId()
    {
        // Stays open until the answer reaches handleSDKLogin or the failure reaches
        // handleHttpError; both close it.
        Panels.OpenConnectingUI();
        // The notification's name tells handleHttpError which request failed, so a new request
        // that needs handling on failure needs a case there.
        HttpTranslateManager.Instance.SendMessage(new(NotificationNames.Login_SDKLogin, this, null)
        {
            ["uid"] = Platform.SDKUid, ["token"] = Platform.SDKToken, ["platform"] = Platform.GetCurrentPlatform(),
        }, Platform.GetLoginAddress(), false);
    }

    public void GetServerList()
    {
        LogCtrl.Debug("获取服务器列表");
        // Left before the connecting window opens, as no answer would come to close it.
        if (Platform.SDKUid.Length == 0)
        {
            LogCtrl.Debug("SDKUid=null 返回");
            return;
        }
        Panels.OpenConnectingUI();
        HttpTranslateManager.Instance.SendMessage(new(NotificationNames.Login_HttpServer, this, null)
        {
            ["platform"] = Platform.GetCurrentPlatform(), ["version"] = Platform.GetVersionCode(), ["uid"] = Platform.SDKUid,
        }, Platform.GetServerListAddress(), false);
    }

    /// <summary>
    /// Works in the background: no connecting window is opened, and handleHttpError has no case for
    /// it, so a failure doesn't disturb the player.
    /// </summary>
    public void GetNotice()
    {
        LogCtrl.Debug("获取公告");
        HttpTranslateManager.Instance.SendMessage(new(NotificationNames.Login_Notice, this, null)
        {
            ["platform"] = Platform.GetCurrentPlatform(), ["version"] = Platform.GetVersionCode(),
        }, Platform.GetNoticeAddress(), false);
    }

    /// <summary>The server that the player most likely wants.</summary>
    public ServerData? GetLastLoginServer() =>
        lastLoginList.Concat(hasRoleList).Concat(recommendList).Concat(groupList.SelectMany(id => serverDict[id].List)).FirstOrDefault();

    /// <summary>The name of the sprite that shows a server's status.</summary>
    public static string GetServerStatusString(int status) => LangStringDefine.GetString(status switch
    {
        0 or 4 => LangStringDefine.Server_Status_2,
        2 => LangStringDefine.Server_Status_0,
        3 => LangStringDefine.Server_Status_3,
        _ => LangStringDefine.Server_Status_1,
    });

    /// <summary>
    /// An account without a record hasn't agreed, nor has one with an older version: agreed to 2
    /// with the terms now at 3 gives false.
    /// </summary>
    public bool IsUserAgreeProtocol() =>
        UserProtocolData.Read(Store.GetText(USER_PROTOCOL_KEY)).UserList.Find(user => user.SDKUid == Platform.SDKUid) is { } agreed
            && agreed.Version >= ProtocolVersion;

    public void SaveUserAgreeProtocol()
    {
        // The whole list is read, changed and written back, so that the agreements of other
        // accounts survive.
        var data = UserProtocolData.Read(Store.GetText(USER_PROTOCOL_KEY));
        if (data.UserList.Find(user => user.SDKUid == Platform.SDKUid) is { } known) known.Version = ProtocolVersion;
        else data.UserList.Add(new() { SDKUid = Platform.SDKUid, Version = ProtocolVersion });
        Store.SetText(USER_PROTOCOL_KEY, data.Write());
        Store.Save();
    }

    /// <summary>
    /// Is 0 if the table has no row 1.
    /// </summary>
    static int ProtocolVersion => UserProtocolPrototype.Of(1)?.Version ?? 0;

    void handleSDKLogin(Notification notification)
    {
        Panels.CloseConnectingUI();
        if (notification.Content is Dictionary<string, object?> reply) TakeLogin(reply);
        // Reset after refusals and unreadable replies as well, not just after a success.
        DeviceInteract.Instance.State = SDKEventState.None;
    }

    void TakeLogin(Dictionary<string, object?> reply)
    {
        LogCtrl.Debug("handleSDKLogin enter");
        if (reply.Int("code") != success)
        {
            // Dropped on refusal, so that a later successful login goes to the login state and not
            // straight to a game server.
            renewsKey = false;
            string text = reply.Has("msg") ? reply.Text("msg") : Lang.Server_Get_AccountId_Error;
            // The service may send the id of a text in place of the text: "1234" is looked up,
            // while other words are shown as they are.
            if (int.TryParse(text, out int message)) text = LangStringDefine.GetString(message);
            Panels.OpenMessageBoxHideClose(text, Clicks.Handler(TryAgain));
            return;
        }
        if (reply.Map("account") is { } account) TakeAccount(account);
        else LogCtrl.Error("handleSDKLogin not ContainsKey account");
        LogCtrl.Debug("AccountId:" + Platform.AccountId);
        // The login served to renew the key for a server already chosen, so it connects there
        // directly and skips the login state and its notification.
        if (renewsKey)
        {
            Panels.OpenConnectingUI();
            ConnectServer(CurrentServerHost, CurrentServerPort);
            return;
        }
        GameStateManager.Instance.SetActiveState(GameStateManager.LoginState);
        Post(NotificationNames.Login_SDKLoginSuccess);
    }

    /// <summary>
    /// A platform's account is asked for again; a typed name would only be refused again, so the player gets the field back.
    /// </summary>
    void TryAgain()
    {
        if (Game.Instance.isUseSDK) GetAccountId();
        else
        {
            // While the SDKUid is empty, GetServerList returns without asking.
            Platform.SDKUid = Platform.SDKToken = "";
            Platform.Login("");
        }
    }

    static void TakeAccount(IReadOnlyDictionary<string, object?> account)
    {
        // Each field is taken only if the reply has it; otherwise the value from before stays.
        if (account.Has("accountId")) Platform.AccountId = account.Long("accountId");
        if (account.Has("uid")) Platform.SDKUid = account.Text("uid");
        if (account.Has("bossKey")) Platform.BossKey = account.Text("bossKey");
        if (account.Has("suspendFlag")) Platform.SuspendFlag = account.Int("suspendFlag");
        if (account.Has("suspendType")) Platform.SuspendType = account.Int("suspendType");
        if (account.Has("suspendETime")) Platform.SuspendEndTime = account.Long("suspendETime");
        // Counts a registration only if the text parses as true; an unreadable value is passed
        // over.
        if (bool.TryParse(account.Text("isNew"), out bool isNew) && isNew) Analytics.TrackRegister(Platform.LoginType);
    }

    void handleGetServerList(Notification notification)
    {
        Panels.CloseConnectingUI();
        if (notification.Content is not Dictionary<string, object?> reply) return;
        // Emptied before the result is checked, so after a refusal no servers of the earlier list
        // are left to choose. A reply that isn't a dictionary has already returned and leaves the
        // lists alone.
        serverDict.Clear();
        foreach (var list in (List<ServerData>[])[lastLoginList, hasRoleList, recommendList]) list.Clear();
        groupList.Clear();
        if (reply.Int("success") != success)
        {
            AskForListAgain();
            return;
        }
        foreach (var entry in reply.Maps("groupInfo"))
        {
            var group = new GroupData(entry);
            // Has to be asked before the assignment below adds the key. For the ids 3, 1, 3 the
            // order is 3, 1, and the later entry for 3 replaces the earlier one.
            if (!serverDict.ContainsKey(group.Id)) groupList.Add(group.Id);
            serverDict[group.Id] = group;
        }
        recommendList.AddRange(reply.Maps("recommend").Select(server => new ServerData(server)));
        hasRoleList.AddRange(reply.Maps("roles").Select(server => new ServerData(server)));
        lastLoginList.AddRange(reply.Maps("lastLogin").Select(server => new ServerData(server)));
        // Told last, when all the lists are filled, as listeners may read them at once.
        Tell(NotificationNames.Login_GetServerList);
    }

    void handleGetNotice(Notification notification)
    {
        // A reply without the key keeps the notices already held, and so does a null list, which
        // is also logged.
        if (notification.Content is not Dictionary<string, object?> reply || !reply.TryGetValue("noticeList", out object? notices)) return;
        if (notices is null)
        {
            LogCtrl.Error("公告返回为空啊！");
            return;
        }
        noticeData = new(reply.Maps("noticeList"));
        Post(NotificationNames.Login_GetNotice);
    }

    /// <summary>A request didn't reach its service. Its answer is the content.</summary>
    void handleHttpError(Notification notification)
    {
        // The content is the failed request itself. Names without a case, such as that of the
        // notices, are ignored.
        switch ((notification.Content as Notification)?.Name)
        {
            case NotificationNames.Login_HttpServer:
                Panels.CloseConnectingUI();
                AskForListAgain();
                break;
            case NotificationNames.Login_SDKLogin:
                // The same clean-up as after a refused login, needed here because handleSDKLogin
                // gets no answer to work on. The click then logs out instead of asking again.
                renewsKey = false;
                DeviceInteract.Instance.State = SDKEventState.None;
                Panels.CloseConnectingUI();
                Panels.OpenMessageBoxHideClose(Lang.Server_Get_AccountId_Error,
                    Clicks.Handler(() => Platform.Logout("")));
                break;
        }
    }

    /// <summary>
    /// Used both for a refusal and for a failed request. The click runs GetServerList, which opens
    /// the connecting window anew.
    /// </summary>
    void AskForListAgain() => Panels.OpenMessageBoxHideClose(Lang.Server_GetList_Error, Clicks.Handler(GetServerList));
}
