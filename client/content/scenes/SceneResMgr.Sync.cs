using System.Collections;

namespace Karvell.Common.Resource;

/// <summary>Loads that hold the game up until the scene is there. Only their answer waits for the frame's end.</summary>
public sealed partial class SceneResMgr
{
    public void LoadSceneSync(string assetBundleName, string sceneName, SceneDelegate? completeFun, params object?[]? args)
    {
        Clear();
        assetBundleLoader = new(assetBundleName, sceneName, completeFun, args);
        AssetBundleManager.Instance.LoadAssetBundle(assetBundleName);
        StartRoutine(LoadSceneExecuteSync(sceneName, completeFun, args));
    }

    public void LoadSceneSync(string sceneName, SceneDelegate? completeFun, params object?[]? args)
    {
        Clear();
        StartRoutine(LoadSceneExecuteSync(sceneName, completeFun, args));
    }

    /// <summary>Loads a scene of an open package in the place of all others.</summary>
    public void LoadLevelSync(string sceneName)
    {
        mLoadBundleEnd = true;
        if (Scenes.LoadNow(sceneName) is { } error) Log.Error(error);
        else mCurrentSceneName = sceneName;
        mLoadSceneEnd = true;
    }

    /// <summary>Drops the current scene, whichever name is given.</summary>
    public void UnloadSceneSync(string sceneName)
    {
        if (mCurrentSceneName != "") Scenes.LoadNow(Scenes.Empty);
        mCurrentSceneName = "";
        mUnLoadSceneEnd = true;
    }

    /// <summary>Drops no scene, in spite of its name: only what nothing uses any more.</summary>
    public void UnLoadSceneSync(string sceneName) => UnloadUnusedAssetsSync();

    public void UnloadUnusedAssetsSync()
    {
        Package.ReleaseUnused();
        mUnloadUnuseEnd = true;
    }

    IEnumerator LoadSceneExecuteSync(string sceneName, SceneDelegate? completeFun, object?[]? args)
    {
        if (sceneName == "" || sceneName == mCurrentSceneName || mLoadingAddScene && sceneName == mAddtionSceneName)
        {
            yield return LoadSceneExecute(sceneName, completeFun, args);
            yield break;
        }
        UnloadSceneSync(mCurrentSceneName);
        UnloadUnusedAssetsSync();
        LoadLevelSync(sceneName);
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        ActionDelegate(completeFun, sceneName, mCurrentSceneName == sceneName, args);
    }
}
