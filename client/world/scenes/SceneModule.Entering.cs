/// <summary>The way from one scene into the next: the old one is cleared, the new one loaded, then peopled.</summary>
public sealed partial class SceneModule
{
    /// <summary>Screens that belong to the scene which the player leaves.</summary>
    static readonly EnumUIType[] leftBehind =
    [
        EnumUIType.FirePanel, EnumUIType.FortressFightUI, EnumUIType.BossHomeRankUI, EnumUIType.WarGroupAskQuestionPanel,
        EnumUIType.DungeonFinishUI,
    ];

    /// <summary>
    /// Stays true until a load completes with no entry waiting, so a superseded first load doesn't
    /// use up InitEnterGame.
    /// </summary>
    bool firstEnterGame = true;

    /// <summary>An entry that came while a scene was loading. It waits, for it would close the package under that load.</summary>
    Action? nextEntry;

    /// <summary>
    /// An unusable message is turned away before any state changes, so the records of the current
    /// scene survive a failed entry.
    /// </summary>
    void HandleEnterSceneResult(GCEnterScene message)
    {
        LogCtrl.Debug("进入场景 flag {0}", message.Flag);
        if (RowToEnter(message) is not { } row)
        {
            MapTransferManager.Instance.StayOutside();
            return;
        }
        // Cleared here and not in Enter: records that arrive while this entry waits belong to the
        // new scene and must still be there when it completes.
        charactersToCome.Clear();
        devicesToCome.Clear();
        // isLoading starts out true before anything loads. PBSelf is still null then, which lets
        // the first entry through, so this has to be worked out before PBSelf is assigned.
        bool waits = isLoading && PBSelf is not null;
        PBSelf = message.MySelf;
        // A newer entry replaces one that already waits, so only the last is carried out.
        if (waits) nextEntry = () => Enter(message, row);
        else Enter(message, row);
    }

    void Enter(GCEnterScene message, SceneMapPrototype row)
    {
        // When the first story brings this scene, the name of the current one is used instead.
        // That makes same true, so no loading screen starts and scene effects are kept.
        bool comesWithStory = HodgepodgeManager.Instance.FirstStoryProcess?.Brings(row.loadResouce) == true;
        string resource = comesWithStory ? SceneResMgr.Instance.CurrentSceneName : row.loadResouce;
        // Must be read before isLoading is set below. An entry that had waited runs with isLoading
        // still true, so stoodThere is false for it even when same is true.
        bool same = resource == SceneResMgr.Instance.CurrentSceneName, stoodThere = same && !isLoading;
        sceneMapPrototype = row;
        Leave(same);
        sceneId = message.SceneId;
        sceneName = row.loadResouce;
        // From here on, characters and devices that come into view are collected instead of
        // created, until OnSceneLoadComplete.
        isLoading = true;
        CustomManager.Instance.EnableTouchGestures();
        ModuleHelper.dungeonModule?.EnterScene(sceneId);
        SceneParamManager.Instance.EnterSceneOK(sceneId);
        SceneResMgr.Instance.LoadSceneAssetbundle(row);     // before the main screen opens, which shows the map's picture
        GameStateManager.Instance.SetActiveState(GameStateManager.MainGameState);
        if (!same) LoadingManager.Instance.StartLoading(sceneId);
        LoadBlocks(row);
        DynamicLoadManager.Instance.CreateQuadTree(row);
        SceneResMgr.Instance.LoadScene(row.SceneFileName, resource, OnSceneLoadComplete, stoodThere);
        AudioManager.Instance.PlayAudio(row.AudioId);
    }

    /// <summary>
    /// Tests the flag, then the player's record, then the row, and logs only the first that fails.
    /// Null means that the player stays where he is.
    /// </summary>
    static SceneMapPrototype? RowToEnter(GCEnterScene message)
    {
        if (message.Flag == 0) LogCtrl.Error("进入场景失败，场景ID : " + message.SceneId);
        else if (!message.HasMySelf) LogCtrl.Error("进入游戏主角信息为空");
        else if (SceneMapPrototype.Of(message.SceneId) is { } row) return row;
        else LogCtrl.Error("找不到场景配置 {0}", message.SceneId);
        return null;
    }

    /// <param name="same">The next scene is the one that is loaded.</param>
    static void Leave(bool same)
    {
        foreach (var screen in leftBehind) Screens.CloseUI(screen);
        AIController.Instance.StopAllAIAction();
        EntityManager.User?.skillPlayer.ClearCachePos();
        EntityManager.Instance.RemoveAllCharacter();
        ShowSkillRange.Instance.On_Destroy();
        PoolManager.Instance.Clear();
        AudioManager.Instance.Clear(isClearSceneEffect: !same);
        TargetManager.Instance.Clear();
        MapManager.Instance.ClearPathList();
        LoaderManager.Instance.OnRelease();
    }

    /// <summary>
    /// A failed load still goes through all the steps below, so that the player isn't left behind
    /// the loading screen; the server is told 0 instead of 1.
    /// </summary>
    void OnSceneLoadComplete(string name, bool success, object?[]? args)
    {
        if (success) LogCtrl.Debug("场景加载成功");
        else
        {
            LogCtrl.Error("地图读取失败 " + name);
            PackageFolder.Distrust();
        }
        if (nextEntry is { } enter)
        {
            // Emptied before the call, so that the completion of the next load can't run this
            // entry again. Returning with isLoading still true means that nobody is created in the
            // superseded scene and records go on being collected.
            nextEntry = null;
            enter();
            return;
        }
        isLoading = false;
        // The player has to exist before the steps below, which read EntityManager.User without a
        // null check.
        EntityManager.Instance.CreateUser(PBSelf);
        EntityManager.Instance.CreateCharactorEntitysInView(charactersToCome.Values);
        // The collected devices are packed into one message, so they take the same way as those
        // that arrive after loading.
        var devices = new GCPutDeviceInfo();
        foreach (var device in devicesToCome.Values) devices.AddDeviceInfo(device);
        EntityManager.Instance.HandlePutDeviceInfo(devices);
        charactersToCome.Clear();
        devicesToCome.Clear();
        SendEnterSceneOK(success ? 1 : 0);
        LoadingManager.Instance.SetSceneCompelete(sceneId);
        SceneParamManager.Instance.OnSceneLoadComplete();
        MessageController.Instance.SendNotification(NotificationNames.CHANGE_SCENE);
        DynamicLoadManager.Instance.Arrive(EntityManager.User!.position);
        ShadowMap.AdjustLight();
        if (firstEnterGame) InitEnterGame();
        firstEnterGame = false;
        UserActionListener.ListenTransfer();
        // Only an array of exactly one true counts as loaded before; null or [false] sets the
        // camera's lock anew.
        AimCamera(sceneMapPrototype!, wasLoaded: args is [true]);
        SystemSettingManager.Instance.ChangeScene();
    }

    /// <summary>Without its file a scene has no grid, rather than that of the last one.</summary>
    static void LoadBlocks(SceneMapPrototype row)
    {
        var file = AssetBundleManager.Instance.LoadAsset<BytesAsset>(row.AssetBundleName, BlockFile.AssetName(row.mapFile));
        if (file is null)
            LogCtrl.Error("读取A*文件失败 ID {0} AssetBundleName {1} mapFile {2}", row.PrototypeId, row.AssetBundleName, row.mapFile);
        WalkGround.Load(row.mapFile, file?.Bytes);
    }

    /// <summary>
    /// The lock is left alone in a scene that was already loaded, while rotation and image effects
    /// are applied either way.
    /// </summary>
    static void AimCamera(SceneMapPrototype row, bool wasLoaded)
    {
        var camera = TPCamera.instance;
        if (!wasLoaded) camera.SetLockCamera(row.CameraLock);
        if (row.isUseSceneCamera) camera.SetCameraRotate(row.SceneCamera);
        camera.SetImageEffectParam(row.isUseColorCorrection, row.ColorCorrectionCurves, row.Bloom);
    }

    /// <summary>Once after each login.</summary>
    static void InitEnterGame()
    {
        SystemOpenLimitManager.Instance.InitOpenFunction();
        TitleManager.Instance.CheckRedPoint();
        Game.Instance.SDKHelper.EnterGameSendData();
        ChatModule.Instance.InitVoice();
        // Without the test for a maximum above 0, a player with 0 of 0 would be told that his
        // experience is full.
        if (EntityManager.User is { maxSkillExp: > 0 } user && user.SkillExp >= user.maxSkillExp)
            MessageTipsManager.ShowMessage(LangStringDefine.SkillExpHadMax);
    }
}
