/// <summary>One asset that a feature waits for, and what it wants done with it.</summary>
public sealed class AssetBundleAsyncData
{
    public string AssetBundleName { get; set; } = "";
    public string AssetName { get; set; } = "";
    public ObjectLoadComplete? Callback { get; set; }
    public bool IsInPool { get; set; }
    public bool IsInstance { get; set; }
    public int WarmUpCount { get; set; }
}
