/// <summary>Keeps the loading screen up until the scene and the player's figure are there.</summary>
public sealed class LoadingManager : Singleton<LoadingManager>
{
    const int depth = 1700;

    /// <summary>After that the player is let into the world without it.</summary>
    const float secondsForFigure = 10;

    int _lastSceneId;
    bool _sceneCompelete;
    double figureIsDueBy;

    public void StartLoading(int sceneId)
    {
        if (sceneId == _lastSceneId) return;
        (_lastSceneId, _sceneCompelete) = (sceneId, false);
        UIControlCenter.UIPanelManager.OpenTopUI(depth, depth, EnumUIType.Panel_LoadingUI, sceneId);
        Package.ReleaseUnused();
    }

    public void SetSceneCompelete(int sceneId) =>
        (_lastSceneId, _sceneCompelete, figureIsDueBy) = (sceneId, true, Clock.RealTime + secondsForFigure);

    /// <summary>0 to 1. Closes the screen when all is there.</summary>
    public float GetLoadingProcess()
    {
        if (!_sceneCompelete || EntityManager.User is not { } user) return SceneResMgr.Instance.progress;
        if (!user.loadComplete && Clock.RealTime < figureIsDueBy) return SceneResMgr.Instance.progress;
        if (!user.loadComplete) LogCtrl.Error("The player's figure didn't load: {0}", user.GetModelPath());
        UIControlCenter.UIPanelManager.CloseTopUI(EnumUIType.Panel_LoadingUI);
        return 1;
    }
}
