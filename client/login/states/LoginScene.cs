/// <summary>The scene behind the login, and the game made anew for it.</summary>
public static class LoginScene
{
    /// <summary>What is heard there.</summary>
    public const int Music = 2002;

    public static void Load(SceneDelegate? loaded = null) => SceneResMgr.Instance.LoadScene("pkg_scenefile_denglu.dud",
        "Scene_DengLu", (name, success, args) =>
    {
        if (success && Node.FindComponent<ChangeLoginGraphicSetting>() is null) new Node("Quality").Add<ChangeLoginGraphicSetting>();
        if (success) _ = CreatePlayerStoryProcess.Here;
        loaded?.Invoke(name, success, args);
    });

    /// <summary>Leaves the world's scene for an empty one. The server can't call the player into another one on the way.</summary>
    public static void LeaveWorld(SceneDelegate left)
    {
        NetManager.Instance.StopListening();
        SceneResMgr.Instance.LoadScene(Scenes.Empty, left);
    }

    /// <summary>Ends the old game: every screen, manager and module ends, and new ones begin. The account stays known.</summary>
    /// <param name="between">Called while nothing of the old game is left but its modules' numbers.</param>
    public static void BeginAnew(Action<LoginModule?, LoginModule>? between = null)
    {
        UIControlCenter.Instance.On_Destroy();
        CreatePlayerStoryProcess.Abandon();
        NetManager.Instance.DisConnect();
        Packet.G_AesKey = null;
        var before = ModuleHelper.loginModule;
        ModuleManager.Instance.UnRegisterAllModule();       // while the managers that modules turn to are still there
        SingletonManager.Destroy();
        SingletonManager.InitAll();
        ModuleManager.RegisterAllModule();
        NetManager.heartbeatTime = NetManager.heartbeatTimeNormal;
        if (ModuleHelper.loginModule is { } after) between?.Invoke(before, after);
    }
}
