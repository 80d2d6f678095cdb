using System.Xml.Linq;

/// <summary>A streamed object: it loads itself, takes its place in the scene and goes again.</summary>
public sealed class DynamicLoadPrefabData : IQuadtreeItem
{
    readonly string _sceneName = Scenes.Current.Name;
    Node? _prefabTrans;
    bool awaited;

    public DynamicLoadPrefabData(XElement node) => xmlData.Load(node);

    public DynamicLoadXMLData xmlData { get; } = new();

    public Vector3 GetPos() => _prefabTrans != null ? _prefabTrans.Position : Vector3.Zero;
    public Vector3 GetCenter() => IQuadtreeItem.CentreOf(_prefabTrans);
    public Vector3 GetExtends() => IQuadtreeItem.ExtentsOf(_prefabTrans);

    /// <summary>Also one that failed or was left out is complete: its cell must not wait for it for ever.</summary>
    public bool IsSwapInCompleted() => !awaited || !IsNeedLodLoad();

    public bool IsSwapOutCompleted() => _prefabTrans == null;

    public void SetId(int id) { }

    public bool IsNeedLodLoad() => SystemSettingManager.Instance.GraphicQualityType switch
    {
        EnumGraphicQualityType.Low => xmlData.lodLevel is not (DynamicLoadLodLevel.LOD1 or DynamicLoadLodLevel.LOD2),
        EnumGraphicQualityType.Middle => xmlData.lodLevel != DynamicLoadLodLevel.LOD2,
        _ => true,
    };

    public void SwapIn()
    {
        if (!IsNeedLodLoad()) return;
        awaited = true;
        string package = xmlData.assetBundleName != "" ? xmlData.assetBundleName : DynamicLoadManager.Instance.AssetBundleName;
        AssetBundleManager.Instance.LoadAssetAsync(package, xmlData.prefabName, Loaded);
    }

    public void SwapOut()
    {
        if (_prefabTrans != null) ResourcesManager.Instance.Delete(_prefabTrans, isImmediate: true);
        (_prefabTrans, awaited) = (null, false);
    }

    void Loaded(EngineObject? asset)
    {
        bool wanted = awaited && Scenes.Current.Name == _sceneName;
        awaited = false;
        if (!wanted) return;
        if (asset is Node original) Place(_prefabTrans = original.Copy());
        else Log.Error($"The streamed object {xmlData.prefabName} is missing, or is nothing that can stand in a scene.");
    }

    void Place(Node copy)
    {
        copy.Layer = xmlData.layer;
        if (SceneUtils.GetActiveSceneMainObj() is not { } root) return;
        copy.SetParent(root.Find(xmlData.parentName) ?? new Node(xmlData.parentName, root), keepWorld: false);
        (copy.Position, copy.LocalAngles, copy.LocalScale) = (xmlData.position, xmlData.rotation, xmlData.scale);
    }
}
