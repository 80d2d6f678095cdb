/// <summary>Names one asset of one package.</summary>
public struct AssetBundleBatch
{
    string? assetName;

    public AssetBundleBatch(string assetBundleName, string assetName) => (AssetBundleName, AssetName) = (assetBundleName, assetName);

    public string AssetBundleName { get; set; }

    /// <summary>Without folders and extension, whatever it is set to.</summary>
    public string AssetName
    {
        readonly get => assetName ?? "";
        set => assetName = FilePathHelper.GetFileNameWithoutExtension(value);
    }
}
