/// <summary>A package and the assets in it, one for each child of the row.</summary>
public sealed partial class AssetBundlePrototype : BasePrototype
{
    [Column("packageName")] public string AssetBundleName { get; private set; } = "";

    public IReadOnlyList<string> AssetList { get; private set; } = [];

    protected override void OnLoadData(XmlRow element) => AssetList = element.ChildTexts;
}
