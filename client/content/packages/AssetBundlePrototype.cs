/// <summary>A package and the assets in it, one for each child of the row.</summary>
public sealed class AssetBundlePrototype : BasePrototype
{
    public string AssetBundleName { get; private set; } = "";

    public IReadOnlyList<string> AssetList { get; private set; } = [];

    protected override void OnLoadData(XmlRow element)
    {
        AssetBundleName = element.Text("packageName");
        AssetList = element.ChildTexts;
    }
}
