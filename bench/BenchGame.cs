using System.Diagnostics;
using System.Numerics;
using Engine;
using Tests.ClientRoom.World;

namespace Bench;

/// <summary>A game without a window or a server, with its content, managers and modules, in a folder that goes with it.</summary>
sealed class BenchGame : IDisposable
{
    const float frameSeconds = 1 / 60f;

    readonly Tests.TempFolder folder = new();

    public BenchGame()
    {
        App.DataFolder = folder.Path;
        Runtime.Start(new());
        FirstScene.Open(static game => game.firstState = -1);
        SingletonManager.InitFirst();
        ResourcesManager.Instance.StartCheck();
        while (ResourcesManager.Instance.CurrentStatus != EnumUpdateStatus.LOAD_SERVER_SWITCH)
        {
            SystemSettingManager.Instance.StayAwake();      // a slow disk is no idle player
            Runtime.Frame(.02f);
        }
        Tests.TestGame.LoadContent();
        ModuleManager.RegisterAllModule();
    }

    public static bool Arrived =>
        ModuleHelper.sceneModule is { isLoading: false } && UIControlCenter.UIPanelManager.GetTopUIObj(EnumUIType.Panel_LoadingUI) is null;

    /// <summary>Into the world of the server that the device's settings name, with a new character.</summary>
    public static void LogIn()
    {
        var (login, states) = (ModuleHelper.loginModule!, GameStateManager.Instance);
        states.SetActiveState(GameStateManager.SDKLoginState);
        Until(() => states.GetCurrentStateId() == GameStateManager.LoginState);
        login.GetServerList();
        Until(() => login.GetLastLoginServer() is not null);
        var realm = login.GetLastLoginServer()!;
        login.CurrentServerId = realm.ServerId;
        login.ConnectServer(realm.Host, realm.Port);
        Until(() => states.GetCurrentStateId() == GameStateManager.CreatePlayerState);
        var profession = PrototypeManager.Instance.GetTableList<ProfessionChoicePrototype>()[0];
        LoginModule.SendCreatePlayer(profession.PrototypeId, "Traveller", 1, 1, 1);
        Until(() => Arrived);
    }

    /// <summary>Sixty frames a second, as in a window: much of a load waits for frames.</summary>
    public static void Until(Func<bool> condition)
    {
        while (!condition())
        {
            var frame = Stopwatch.StartNew();
            Runtime.Frame(frameSeconds);
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, frameSeconds - frame.Elapsed.TotalSeconds)));
        }
    }

    /// <summary>The city, with the player in it and the plates over all heads.</summary>
    public void EnterCity(Vector3 place)
    {
        Package.Open(Path.Combine(AppConst.GetDataPath(), "pkg_scenefile_richu.dud"));
        for (var load = Scenes.Load("Scene_RiChu"); !load.Done;) Runtime.Frame(.02f);
        UIControlCenter.UIManager.OpenUI(EnumUIType.HeadUI);
        Runtime.Frame(.02f);
        Runtime.Frame(.02f);
        EntityManager.Instance.CreateUser(Records.Player(1, place));
    }

    public void Dispose()
    {
        Runtime.Stop();
        folder.Dispose();
    }
}
