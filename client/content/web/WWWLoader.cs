using System.Collections;

/// <summary>Loads a whole package from its address.</summary>
public sealed class WWWLoader : Loader
{
    WebRequest? m_CurWWW;
    Package? package;

    public override float progress => m_CurWWW?.Progress ?? 0;

    /// <summary>The package itself is what it loads: see <see cref="assetBundle"/>.</summary>
    public override EngineObject? MainObject => null;

    /// <summary>None before the end of the load and after a failure.</summary>
    public Package? assetBundle =>
        package ??= m_CurWWW is { Done: true, Error: null } ? Package.Open(new Uri(m_CurWWW.Url).LocalPath) : null;

    /// <summary>Addresses load in the background only.</summary>
    public override void BeginLoad() { }

    public override IEnumerator BeginLoadAsync()
    {
        UnLoad(false);
        yield return m_CurWWW = new WebRequest(SystemSwitchConfig.GetAssetFullPath(url, pathType));
        loadComplete();
        yield return Wait.Seconds(1);
        DestoryLoader();
    }

    public override void UnLoad(bool unloadAllLoadedObjects)
    {
        package?.Close(keepLoaded: !unloadAllLoadedObjects);
        package = null;
    }

    public override void Clear()
    {
        base.Clear();
        UnLoad(false);
        m_CurWWW?.Dispose();
        m_CurWWW = null;
    }

    public override void loadComplete()
    {
        m_strError = m_CurWWW!.Error ?? "";
        m_IsDone = true;
        ActionComplete();
    }
}
