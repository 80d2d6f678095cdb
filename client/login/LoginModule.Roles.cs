/// <summary>New characters, their names, and the end of old ones.</summary>
public sealed partial class LoginModule
{
    readonly Queue<string> _maleNameList = new(), _femaleNameList = new();
    readonly List<long> newPlayerIdList = [];

    /// <summary>Whether the character was made since the login.</summary>
    public bool IsNewPlayer(long playerId) => newPlayerIdList.Contains(playerId);

    /// <summary>The next name that the server has made up; empty when there is none left.</summary>
    public string GetRandomName(int sex) =>
        (sex == (int)EnumSex.Male ? _maleNameList : _femaleNameList).TryDequeue(out string? name)
            ? LocalizationConfig.GetLocalizationSplitString(name) : "";

    public static void SendGetRandomName() => Send(new C2LRandName());

    /// <summary>The looks aren't sent: the server chooses them.</summary>
    public static void SendCreatePlayer(int professionId, string name, int hair, int face, int headIcon)
    {
        Panels.OpenConnectingUI();
        Send(new C2LCreateRole { Career = professionId, RoleName = name });
    }

    public static void SendDeletePlayer(long playerId)
    {
        LogCtrl.Debug("SendDeletePlayer");
        Send(new CLDelRole { PlayerID = playerId });
    }

    void handleGetRandomNameResut(L2CRandomNameResult result)
    {
        foreach (string name in result.mannameList) _maleNameList.Enqueue(name);
        foreach (string name in result.womannameList) _femaleNameList.Enqueue(name);
        Tell(NotificationNames.SET_RANDOM_NAME);
    }

    /// <summary>The server goes on by itself, into the world or back to the list of characters.</summary>
    void HandleOnCreateRoleResult(C2LCreateRoleResult result)
    {
        Panels.CloseConnectingUI();
        if (!NetManager.ResultSuccess(result.Result)) return;
        if (result.HasRoles)
        {
            CurPlayerId = result.Roles.RoleID;
            Game.Instance.SDKHelper.CreateRoleSendData(CurPlayerId);
            Platform.AddClientLog(StatsGameInfoType.CreateRoleFinish);
            if (!newPlayerIdList.Contains(CurPlayerId)) newPlayerIdList.Add(CurPlayerId);
        }
        EntityManager.Instance.RemoveAllCharacter();
    }

    /// <summary>A new character's first way into the world begins with a story.</summary>
    static void HandleGCEnterFirstDungeonMsg(GCEnterFirstDungeonMsg message) =>
        CreatePlayerStoryProcess.Here.ChangeToCreatePlayerScene();

    void OnDeletePlayerResult(LCDelRoleResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        Screens.CloseMutexUI(EnumUIType.DeleteRoleUI);
        LogCtrl.Debug("OnDeletePlayerResult");
        if (_playerInfos.Count == 0) return;
        MessageTipsManager.ShowMessage(LangStringDefine.DeleteRoleSucess);
        int deleted = _playerInfos.FindIndex(role => role.RoleID == result.PlayerID);
        if (deleted >= 0) _playerInfos.RemoveAt(deleted);
        if (CurPlayerId == result.PlayerID) CurPlayerId = _playerInfos.FirstOrDefault()?.RoleID ?? 0;
        Post(NotificationNames.REFRESH_SELECTROLE_UI, result.PlayerID);
    }
}
