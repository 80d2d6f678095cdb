/*
 * Prepares the game in one go on entering the state, then leaves the rest to a coroutine.
 * LoadScene asks for the login scene, waits, and raises _isFinish; the next OnUpdate sees the flag
 * and moves on to SDKLoginState. The notification that the protocol was accepted starts the same
 * coroutine again, and LeaveState stops listening for it.
 */
using System.Collections;

/// <summary>Makes the game ready to be logged in to: tables, managers, modules, shared packages, scripts, login scene.</summary>
public sealed class StartGameState : GameState
{
    /// <summary>Stored once the player has been asked for what the platform wants to know.</summary>
    internal const string FirstLoginKey = "bIsFirstLogin";

    const float secondsToLoginScene = 1;

    static readonly string[] sharedPackages =
    [
        ResourceAssetbundleDefine.PKG_LUA_HOTFIX, ResourceAssetbundleDefine.PKG_SHADER, ResourceAssetbundleDefine.PKG_AUDIO_BGM,
        ResourceAssetbundleDefine.PKG_AUDIO_EFFECT, ResourceAssetbundleDefine.PKG_AUDIO_UI, ResourceAssetbundleDefine.PKG_FONT,
    ];

    bool _isFinish;

    public override void EnterState(GameState? preState, object? param)
    {
        var platform = Game.Instance.PlatformTools;
        platform.AddClientLog(StatsGameInfoType.LoadConfigSatrt);
        PrototypeManager.Instance.LoadConfigData();
        platform.AddClientLog(StatsGameInfoType.LoadConfigEnd);
        SingletonManager.InitAll();
        ModuleManager.RegisterAllModule();
        AssetBundleManager.Instance.LoadShared(sharedPackages);
        AssetBundleManager.Instance.LoadAtlas();
        LuaManager.Instance.DoHotFix();
        MessageController.Instance.AddNotification(NotificationNames.Login_User_Accept_Protocol, handleAcceptProtocol);
        Game.Instance.StartRoutine(LoadScene());
    }

    public override void OnUpdate(float deltaTime)
    {
        if (!_isFinish) return;
        // Lowered before the change of state, so that one finished coroutine causes one change.
        _isFinish = false;
        GameStateManager.Instance.SetActiveState(GameStateManager.SDKLoginState);
    }

    public override void LeaveState(GameState nextState)
    {
        MessageController.Instance.RemoveNotification(NotificationNames.Login_User_Accept_Protocol, handleAcceptProtocol);
        Game.Instance.ResourcesCollection();
    }

    void handleAcceptProtocol(Notification notification) => Game.Instance.StartRoutine(LoadScene());

    /// <summary>The login begins a moment after the scene was asked for, whether it is there or not.</summary>
    IEnumerator LoadScene()
    {
        AskPermissionOnce();
        Log.Debug("LoadScene enter");
        // The load is not awaited: only the second that follows holds the login back.
        LoginScene.Load();
        yield return Wait.Seconds(secondsToLoginScene);
        _isFinish = true;
        Log.Debug("LoadScene end");
    }

    /// <summary>
    /// Asks on two server types only, and while the stored value is 0. The first such run stores 1,
    /// whatever the player answers, and the next returns at once. Other server types store nothing,
    /// so a later run on one of the two still asks.
    /// </summary>
    static void AskPermissionOnce()
    {
        if (Store.GetInt(FirstLoginKey) != 0 || Game.Instance.serverType is not (EnumServerType.Test_Shenhe or EnumServerType.Test_Drovik))
            return;
        Game.Instance.PlatformTools.CheckPermission();
        Store.SetInt(FirstLoginKey, 1);
    }
}
