/// <summary>A package that is being read, and who waits for it.</summary>
public sealed class AssetBundleAsyncLoader(PackageOpening request, Action? callback)
{
    public PackageOpening Request { get; } = request;
    public Action? Callback { get; set; } = callback;

    /// <summary>How many need it already.</summary>
    public int ReferenceCount { get; set; } = 1;
}
