/// <summary>Brings the player into the scene that the game server names, and keeps what is in view there.</summary>
public sealed partial class SceneModule : BaseObject, IServerMessage
{
    /// <summary>What came into view while the scene was loading, by id.</summary>
    readonly Dictionary<long, PBCharacterInfo> charactersToCome = [];

    readonly Dictionary<long, DeviceInfo> devicesToCome = [];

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
        net.Register<GCEnterScene>(HandleEnterSceneResult);
        net.Register<GCEnterSceneOk>(HandleEnterSceneOKResult);
        net.Register<GCCharacterObjsInView>(HandleCharacterInfoInView);
        net.Register<GCDelObject>(HandleCharacterDelPlayer);
        net.Register<GCPutDeviceInfo>(HandlePutDeviceInfo);
        net.Register<GCFreashPlayerAttr>(HandleCharacterRefreshAttribute);
        net.Register<GCEnterSceneAreaMsg>(handleGCEnterSceneAreaMsg);
        net.Register<GCOpenDialog>(handleGCOpenDialog);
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

    static void HandleEnterSceneOKResult(GCEnterSceneOk message)
    {
        LogCtrl.Debug("进入场景确认 {0}", message.Flag);
        Post(NotificationNames.ENTER_SCENE_OK);
        LoginModule.SendGetSceneServerInfo();
        AntiAddictionManager.Send(entering: true);
    }

    void HandleCharacterInfoInView(GCCharacterObjsInView message)
    {
        if (isLoading)
            foreach (var record in message.characterObjsList) charactersToCome[record.ObjId] = record;
        else
        {
            EntityManager.Instance.CreateCharactorEntitysInView(message.characterObjsList);
            LoadingManager.Instance.SetViewComplete();
        }
    }

    void HandleCharacterDelPlayer(GCDelObject message)
    {
        LogCtrl.Debug("删除周围玩家 {0} {1}", message.objectIdsList.Count, Clock.Frame);
        EntityManager.Instance.DelPlayer(message);
        foreach (long id in message.objectIdsList)
        {
            charactersToCome.Remove(id);
            devicesToCome.Remove(id);
        }
    }

    void HandlePutDeviceInfo(GCPutDeviceInfo message)
    {
        if (isLoading)
            foreach (var info in message.deviceInfoList) devicesToCome[info.ObjId] = info;
        else EntityManager.Instance.HandlePutDeviceInfo(message);
    }

    /// <summary>The server has put somebody elsewhere. While the scene loads, its records are what he will appear by.</summary>
    public void Place(long id, Vector3Info place, Vector3Info direction)
    {
        if (!isLoading) return;
        var record = PBSelf?.ObjId == id ? PBSelf : charactersToCome.GetValueOrDefault(id);
        if (record is not null) (record.Pos, record.Direction) = (place, direction);
    }

    static void HandleCharacterRefreshAttribute(GCFreashPlayerAttr message) =>
        EntityManager.Instance.RefreshPlayerAttribute(message);

    void handleGCEnterSceneAreaMsg(GCEnterSceneAreaMsg message)
    {
        SceneAreaId = message.SceneId;
        SceneParamManager.ShowMapTitle(SceneAreaId);
    }

    static void handleGCOpenDialog(GCOpenDialog message)
    {
        if (message.HasOperate) SceneParamManager.Instance.LinkWindow(message.Operate, showTips: true);
    }
}
