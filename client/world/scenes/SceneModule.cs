/// <summary>Brings the player into the scene that the game server names.</summary>
public sealed class SceneModule : BaseObject, IServerMessage
{
    bool firstEnterGame = true;

    /// <summary>The row of the scene that the player is in.</summary>
    public int sceneId { get; private set; }

    public string sceneName { get; private set; } = "";
    public SceneMapPrototype? sceneMapPrototype { get; private set; }

    /// <summary>The player, as the server last put him into a scene.</summary>
    public PBCharacterInfo? PBSelf { get; private set; }

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCEnterScene>(MessageID.GCEnterScene, HandleEnterSceneResult);
        NetManager.Instance.Register<GCFreashPlayerAttr>(MessageID.GCFreashPlayerAttr, static (_, message) => EntityManager.Instance.RefreshPlayerAttribute(message));
        NetManager.Instance.Register<GCEnterSceneOk>(MessageID.GCEnterSceneOk, HandleEnterSceneOKResult);
    }

    public void SendEnterScene(int sceneId)
    {
        NetManager.Instance.Send(new CGEnterScene { SceneId = sceneId });
        LogCtrl.Debug("从场景 {0} 进入场景 {1}", this.sceneId, sceneId);
    }

    void HandleEnterSceneResult(int msgId, GCEnterScene message)
    {
        LogCtrl.Debug("进入场景 flag {0}", message.Flag);
        if (message.Flag == 0)
        {
            LogCtrl.Error("进入场景失败，场景ID : " + message.SceneId);
            return;
        }
        if (!message.HasMySelf)
        {
            LogCtrl.Error("进入游戏主角信息为空");
            return;
        }
        sceneMapPrototype = PrototypeManager.Instance.GetPrototype<SceneMapPrototype>(message.SceneId);
        if (sceneMapPrototype is not { } row)
        {
            LogCtrl.Error("找不到场景配置 {0}", message.SceneId);
            return;
        }
        EntityManager.Instance.RemoveAllCharacter();
        (sceneId, sceneName, PBSelf) = (message.SceneId, row.loadResouce, message.MySelf);
        GameStateManager.Instance.SetActiveState(GameStateManager.MainGameState);
        SceneResMgr.Instance.LoadScene(row.SceneFileName, row.loadResouce, OnSceneLoadComplete);
    }

    void OnSceneLoadComplete(string name, bool success, object?[]? args)
    {
        if (!success) LogCtrl.Error("地图读取失败 " + name);
        EntityManager.Instance.CreateUser(PBSelf);
        NetManager.Instance.Send(new CGEnterSceneOk { Flag = success ? 1 : 0 });
        MessageController.Instance.SendNotification(NotificationNames.CHANGE_SCENE);
        if (firstEnterGame) SystemOpenLimitManager.Instance.InitOpenFunction();
        firstEnterGame = false;
        SystemSettingManager.Instance.ChangeScene();
    }

    static void HandleEnterSceneOKResult(int msgId, GCEnterSceneOk message)
    {
        LogCtrl.Debug("进入场景确认 {0}", message.Flag);
        MessageController.Instance.SendNotification(NotificationNames.ENTER_SCENE_OK);
        LoginModule.SendGetSceneServerInfo();
    }
}
