/// <summary>Brings the player into the scene that the game server names, and keeps what is in view there.</summary>
public sealed partial class SceneModule : BaseObject, IServerMessage
{
    /// <summary>What came into view while the scene was loading, by id.</summary>
    readonly Dictionary<long, PBCharacterInfo> cacheCharacterObjsInViewList = [];

    /// <summary>The row of the scene that the player is in.</summary>
    public int sceneId { get; private set; }

    /// <summary>The row of the area that he entered last.</summary>
    public int SceneAreaId { get; private set; }

    public string sceneName { get; private set; } = "";
    public SceneMapPrototype? sceneMapPrototype { get; private set; }

    /// <summary>The player, as the server last put him into a scene.</summary>
    public PBCharacterInfo? PBSelf { get; private set; }

    public bool isLoading { get; private set; } = true;

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCEnterScene>(MessageID.GCEnterScene, HandleEnterSceneResult);
        net.Register<GCEnterSceneOk>(MessageID.GCEnterSceneOk, HandleEnterSceneOKResult);
        net.Register<GCCharacterObjsInView>(MessageID.GCCharacterObjsInView, HandleCharacterInfoInView);
        net.Register<GCDelObject>(MessageID.GCDelObject, HandleCharacterDelPlayer);
        net.Register<GCPutDeviceInfo>(MessageID.GCPutDeviceInfo, HandlePutDeviceInfo);
        net.Register<GCFreashPlayerAttr>(MessageID.GCFreashPlayerAttr, HandleCharacterRefreshAttribute);
        net.Register<GCEnterSceneAreaMsg>(MessageID.GCEnterSceneAreaMsg, handleGCEnterSceneAreaMsg);
        net.Register<GCOpenDialog>(MessageID.GCOpenDialog, handleGCOpenDialog);
    }

    /// <summary>Checks nothing: features travel through <see cref="MapTransferManager"/>.</summary>
    public void SendEnterScene(int sceneId)
    {
        Send(new CGEnterScene { SceneId = sceneId });
        LogCtrl.Debug("从场景 {0} 进入场景 {1}", this.sceneId, sceneId);
    }

    static void SendEnterSceneOK(int flag)
    {
        Send(new CGEnterSceneOk { Flag = flag });
        LogCtrl.Debug("发送进入场景确认 {0}", flag);
    }

    static void HandleEnterSceneOKResult(int msgId, GCEnterSceneOk message)
    {
        LogCtrl.Debug("进入场景确认 {0}", message.Flag);
        Post(NotificationNames.ENTER_SCENE_OK);
        LoginModule.SendGetSceneServerInfo();
        AntiAddictionManager.Send(entering: true);
    }

    void HandleCharacterInfoInView(int msgId, GCCharacterObjsInView message)
    {
        if (isLoading)
            foreach (var record in message.characterObjsList) cacheCharacterObjsInViewList[record.ObjId] = record;
        else
        {
            EntityManager.Instance.CreateCharactorEntitysInView(message.characterObjsList);
            LoadingManager.Instance.SetViewComplete();
        }
    }

    void HandleCharacterDelPlayer(int msgId, GCDelObject message)
    {
        LogCtrl.Debug("删除周围玩家 {0} {1}", message.objectIdsList.Count, Clock.Frame);
        EntityManager.Instance.DelPlayer(message);
        foreach (long id in message.objectIdsList) cacheCharacterObjsInViewList.Remove(id);
    }

    static void HandlePutDeviceInfo(int msgId, GCPutDeviceInfo message) => EntityManager.Instance.HandlePutDeviceInfo(message);

    static void HandleCharacterRefreshAttribute(int msgId, GCFreashPlayerAttr message) =>
        EntityManager.Instance.RefreshPlayerAttribute(message);

    void handleGCEnterSceneAreaMsg(int msgId, GCEnterSceneAreaMsg message)
    {
        SceneAreaId = message.SceneId;
        SceneParamManager.ShowMapTitle(SceneAreaId);
    }

    static void handleGCOpenDialog(int msgId, GCOpenDialog message)
    {
        if (message.HasOperate) SceneParamManager.Instance.LinkWindow(message.Operate, showTips: true);
    }
}
