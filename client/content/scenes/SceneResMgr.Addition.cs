/*
 * Loads a second scene beside the main one, and either drops it again or hands it over as the main
 * scene. A load resets the state kept here, has the package opened if there is one, and then runs
 * a routine that loads the scene and answers the caller. When LoadSceneExecute is asked for the
 * scene already beside, it runs TakeAddScene instead of loading it again.
 */
using System.Collections;

namespace Karvell.Common.Resource;

/// <summary>A second scene beside the main one. Loading it again as the main scene makes it that.</summary>
public sealed partial class SceneResMgr
{
    SceneAssetbundleLoader? addAssetBundleLoader;
    SceneLoad? mLoadAddSceneOperation;
    /// <summary>
    /// The first is true from the start of a load until ClearAdd, so it also means that the scene
    /// is there; the second only while the load runs.
    /// </summary>
    bool mLoadingAddScene, mLoadingAddSceneProcess;
    string mAddtionSceneName = "", mCurrentAddSceneAssetbundleName = "";

    public void LoadSceneAddition(string assetBundleName, string sceneName, SceneDelegate? completeFun, params object?[]? args)
    {
        if (sceneName == mCurrentSceneName) return;
        ClearAdd();
        // Set before the package is asked for, because the callback runs within that call if the
        // package is already open.
        var wanted = addAssetBundleLoader = new(assetBundleName, sceneName, completeFun, args);
        AssetBundleManager.Instance.LoadAssetBundleAsync(assetBundleName, () =>
        {
            if (wanted == addAssetBundleLoader) StartRoutine(LoadAddSceneExecute(sceneName, completeFun, args));
        });
    }

    public void LoadSceneAddition(string sceneName, SceneDelegate? completeFun, params object?[]? args)
    {
        ClearAdd();
        StartRoutine(LoadAddSceneExecute(sceneName, completeFun, args));
    }

    public void UnLoadAddScene()
    {
        if (mLoadingAddScene) StartRoutine(UnLoadAdd(mAddtionSceneName));
    }

    /// <summary>
    /// Only forgets: neither scene nor package is closed. TakeAddScene needs it so, having just
    /// passed both on.
    /// </summary>
    public void ClearAdd()
    {
        mLoadAddSceneOperation = null;
        mLoadingAddScene = mLoadingAddSceneProcess = false;
        addAssetBundleLoader = null;
        mAddtionSceneName = mCurrentAddSceneAssetbundleName = "";
    }

    IEnumerator LoadAddSceneExecute(string sceneName, SceneDelegate? completeFun, object?[]? args)
    {
        bool success = sceneName.Length > 0;
        // An empty name is answered with false and the main scene's own name with true, both after
        // the delay and without a load.
        if (!success || sceneName == mCurrentSceneName) yield return Wait.Seconds(answerDelay);
        else
        {
            mLoadingAddScene = mLoadingAddSceneProcess = true;
            mAddtionSceneName = sceneName;
            mCurrentAddSceneAssetbundleName = addAssetBundleLoader?.AssetBundleName ?? "";
            yield return mLoadAddSceneOperation = Scenes.Load(sceneName, beside: true);
            success = mLoadAddSceneOperation.Error is null;
            mLoadingAddScene = success;
        }
        mLoadingAddSceneProcess = false;
        ActionDelegate(completeFun, sceneName, success, args);
    }

    /// <summary>Makes the scene beside the main one the main one, once it is there.</summary>
    IEnumerator TakeAddScene()
    {
        while (mLoadingAddSceneProcess) yield return null;
        // Nothing is left to read, so both loading shares of progress jump to 1.
        mLoadBundleEnd = mLoadSceneEnd = true;
        // With the package's name handed over, UnLoadScene can close it when this scene leaves.
        // After a failed load the main name stays empty, which LoadSceneExecute reports as a
        // failure.
        if (mLoadingAddScene) (mCurrentSceneName, mCurrentAssetbundleName) = (mAddtionSceneName, mCurrentAddSceneAssetbundleName);
        ClearAdd();
    }

    IEnumerator UnLoadAdd(string sceneName)
    {
        if (Find(sceneName) is { } scene) Scenes.Unload(scene);
        yield return Wait.FrameEnd;
        // The package closes only after its scene is gone, and ClearAdd comes last because it
        // wipes the name read here.
        if (mCurrentAddSceneAssetbundleName.Length > 0) AssetBundleManager.Instance.UnloadAssetBundle(mCurrentAddSceneAssetbundleName);
        ClearAdd();
    }
}
