/// <summary>Keeps the loading screen up until the scene and the player's figure are there.</summary>
public sealed class LoadingManager : Singleton<LoadingManager>
{
    const int depth = 1700;

    int _lastSceneId;
    bool _sceneCompelete;

    public void StartLoading(int sceneId)
    {
        if (sceneId == _lastSceneId) return;
        (_lastSceneId, _sceneCompelete) = (sceneId, false);
        UIControlCenter.UIPanelManager.OpenTopUI(depth, depth, EnumUIType.Panel_LoadingUI, sceneId);
        Package.ReleaseUnused();
    }

    public void SetSceneCompelete(int sceneId) => (_lastSceneId, _sceneCompelete) = (sceneId, true);

    /// <summary>0 to 1. Closes the screen when all is there.</summary>
    public float GetLoadingProcess()
    {
        if (!_sceneCompelete || EntityManager.User is null) return SceneResMgr.Instance.progress; //+entities loadComplete
        UIControlCenter.UIPanelManager.CloseTopUI(EnumUIType.Panel_LoadingUI);
        return 1;
    }
}
