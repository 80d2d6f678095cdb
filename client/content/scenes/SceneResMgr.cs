using System.Collections;

namespace Karvell.Common.Resource;

/// <summary>
/// Brings the game's scenes in: opens the scene's package, drops the old scene and all that nothing uses any more, then
/// loads the new one and says how it went.
/// </summary>
public sealed partial class SceneResMgr : ComponentSingleton<SceneResMgr>
{
    /// <summary>Seconds before the answer to a load that has nothing to do.</summary>
    const float answerDelay = .2f;

    SceneAssetbundleLoader? assetBundleLoader;
    string mCurrentSceneName = "", mCurrentAssetbundleName = "", mapDataPackage = "";
    int mCurrentSceneId;
    Operation? mLoadSceneOperation, mUnLoadSceneOperation, mUnloadUnuseOperation;
    bool mUnLoadSceneEnd, mUnloadUnuseEnd, mLoadSceneEnd, mLoadBundleEnd;
    Routine? LoadSceneExecute_crt;
    SceneLoad? levelLoad;

    public string CurrentSceneName => mCurrentSceneName;

    /// <summary>The main scene has been loaded.</summary>
    public bool is_loading => mLoadSceneOperation is { Done: true } && mLoadSceneEnd;

    public float unloadscene_progress => mUnLoadSceneEnd ? 1 : mUnLoadSceneOperation?.Progress ?? 0;
    public float unloadunuse_progress => mUnloadUnuseEnd ? 1 : mUnloadUnuseOperation?.Progress ?? 0;
    public float loadlevel_progress => mLoadSceneEnd ? 1 : (mLoadingAddScene ? mLoadAddSceneOperation : mLoadSceneOperation)?.Progress ?? 0;
    public float loadlbundle_progress => mLoadBundleEnd ? 1 : 0;

    /// <summary>0 to 1 over the whole load.</summary>
    public float progress =>
        .2f * unloadscene_progress + .2f * unloadunuse_progress + .3f * loadlevel_progress + .3f * loadlbundle_progress;

    /// <summary>Loads a scene of a package. A later call takes the place of one whose package is still being read.</summary>
    public void LoadScene(string assetBundleName, string sceneName, SceneDelegate? completeFun, params object?[]? args)
    {
        Clear();
        var wanted = assetBundleLoader = new(assetBundleName, sceneName, completeFun, args);
        AssetBundleManager.Instance.LoadAssetBundleAsync(assetBundleName, () =>
        {
            if (ReferenceEquals(assetBundleLoader, wanted)) Begin(sceneName, completeFun, args);
        });
    }

    /// <summary>Loads a scene that needs no package, like the empty one.</summary>
    public void LoadScene(string sceneName, SceneDelegate? completeFun, params object?[]? args)
    {
        Clear();
        Begin(sceneName, completeFun, args);
    }

    public override void Clear()
    {
        assetBundleLoader = null;
        mLoadSceneOperation = mUnLoadSceneOperation = mUnloadUnuseOperation = null;
        mUnLoadSceneEnd = mUnloadUnuseEnd = mLoadSceneEnd = mLoadBundleEnd = false;
    }

    /// <summary>A scene that is still being made is given up: its package is about to close.</summary>
    void Begin(string sceneName, SceneDelegate? completeFun, object?[]? args)
    {
        StopRoutine(LoadSceneExecute_crt);
        levelLoad?.GiveUp();
        LoadSceneExecute_crt = StartRoutine(LoadSceneExecute(sceneName, completeFun, args));
    }

    IEnumerator LoadSceneExecute(string sceneName, SceneDelegate? completeFun, object?[]? args)
    {
        bool success = sceneName.Length > 0, added = mLoadingAddScene && sceneName == mAddtionSceneName;
        if (success && sceneName == mCurrentSceneName && Camera.Main is { } camera) WaterWave.Play(camera);
        if (sceneName.Length == 0 || sceneName == mCurrentSceneName) yield return Wait.Seconds(answerDelay);
        else
        {
            yield return UnLoadScene(added);
            yield return added ? TakeAddScene() : LoadLevelAsync(sceneName);
            success = mCurrentSceneName == sceneName;
        }
        ActionDelegate(completeFun, sceneName, success, args);
    }

    IEnumerator UnLoadScene(bool keepAdded)
    {
        string leaving = mCurrentSceneName;
        mCurrentSceneName = "";
        if (keepAdded && Find(leaving) is { } old) Scenes.Unload(old);
        else if (leaving != "") yield return mUnLoadSceneOperation = Scenes.Load(Scenes.Empty);
        mUnLoadSceneEnd = true;
        yield return mUnloadUnuseOperation = Package.ReleaseUnused();
        mUnloadUnuseEnd = true;
        // The new scene may come from the same package.
        if (mCurrentAssetbundleName.Length > 0 && mCurrentAssetbundleName != assetBundleLoader?.AssetBundleName)
        {
            AssetBundleManager.Instance.UnloadAssetBundle(mCurrentAssetbundleName);
            yield return Wait.FrameEnd;
        }
        mCurrentAssetbundleName = "";
    }

    IEnumerator LoadLevelAsync(string sceneName)
    {
        mLoadBundleEnd = true;
        if (assetBundleLoader is not null) mCurrentAssetbundleName = assetBundleLoader.AssetBundleName;
        yield return mLoadSceneOperation = levelLoad = Scenes.Load(sceneName);
        if (mLoadSceneOperation.Error is { } error) Log.Error(error);
        else mCurrentSceneName = sceneName;
        mLoadSceneEnd = true;
    }

    static Scene? Find(string name) => Scenes.Loaded.FirstOrDefault(scene => scene.Name == name);

    static void ActionDelegate(SceneDelegate? completeFun, string sceneName, bool success, object?[]? args)
    {
        try { completeFun?.Invoke(sceneName, success, args); }
        catch (Exception e) { Log.Error(e.ToString()); }
    }
}
