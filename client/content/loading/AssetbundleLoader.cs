/*
 * Fetches one asset from a package through AssetBundleManager, either within the call or by
 * callback, and ends both ways in Loader.loadComplete, which reads MainObject.
 */
using System.Collections;

/// <summary>Loads an asset of a content package.</summary>
public sealed class AssetbundleLoader : Loader
{
    EngineObject? mLoadObject;

    public override float progress => mLoadObject is null ? 0 : 1;

    public override EngineObject? MainObject => mLoadObject;

    public override void BeginLoad()
    {
        Take(AssetBundleManager.Instance.LoadAsset<EngineObject>(bundleName, url));
        // The copies are made before loadComplete, and Requests is emptied with them, so
        // loadComplete makes no second set.
        mLoadObject = CopyForRequests(mLoadObject);
        loadComplete();
    }

    public override IEnumerator BeginLoadAsync()
    {
        // The routine ends after one frame; the load itself ends when asyncLoadComplete runs.
        AssetBundleManager.Instance.LoadAssetAsync(bundleName, url, asyncLoadComplete);
        yield return Wait.FrameEnd;
    }

    void asyncLoadComplete(EngineObject? asset)
    {
        Take(asset);
        loadComplete();
    }

    void Take(EngineObject? asset)
    {
        mLoadObject = asset;
        if (asset is null) LogCtrl.Error(url + "文件不存在");
    }
}
