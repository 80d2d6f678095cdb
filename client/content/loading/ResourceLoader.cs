/*
 * Loads one asset by its path through Resources, at once or across frames, and ends both ways in
 * Loader.loadComplete, which takes MainObject as the result.
 */
using System.Collections;

/// <summary>Loads what is built into the program.</summary>
public sealed class ResourceLoader : Loader
{
    EngineObject? mLoadObject;

    public override float progress => mLoadObject is null ? 0 : 1;

    public override EngineObject? MainObject => mLoadObject;

    public override void BeginLoad()
    {
        Take(Resources.Load<EngineObject>(url));
        mLoadObject = CopyForRequests(mLoadObject);
        loadComplete();
    }

    public override IEnumerator BeginLoadAsync()
    {
        var load = Resources.LoadAsync<EngineObject>(url);
        yield return load;
        // A null asset is passed on too, so the waiting requests are still answered and the queue
        // moves on.
        Take(load.Asset);
        loadComplete();
    }

    void Take(EngineObject? asset)
    {
        mLoadObject = asset;
        if (asset is null) LogCtrl.Error(url + "文件不存在");
    }
}
