using Engine.UI;

/// <summary>Screens, controls, textures and atlases of the interface, and where the models of figures lie.</summary>
public sealed partial class AssetBundleManager
{
    static readonly string[] emptySlots =
    [
        "", "icon_zhuangbeiwuqidi", "icon_zhuangbeitoukuiedi", "icon_zhuangbeixiongjiadi", "icon_zhuangbeikuziedi", "icon_zhuangbeixiedi",
        "icon_zhuangbeijianjiadi", "icon_zhuangbeishoudi", "icon_zhuangbeixiangliandi", "icon_zhuangbeierhuandi",
    ];

    /// <summary>The first that a path contains decides.</summary>
    static readonly (string Folder, string Package)[] rolePackages =
    [
        (@"Role\Animator", ResourceAssetbundleDefine.PKG_ROLE_ANIMATOR),
        (@"Role\Collect", ResourceAssetbundleDefine.PKG_ROLE_COLLECT),
        (@"Role\Monster", ResourceAssetbundleDefine.PKG_ROLE_MONSTER),
        (@"Role\Mount", ResourceAssetbundleDefine.PKG_ROLE_MOUNT),
        (@"Role\NPC", ResourceAssetbundleDefine.PKG_ROLE_NPC),
        (@"Role\Pet", ResourceAssetbundleDefine.PKG_ROLE_PET),
        (@"Role\Player", ResourceAssetbundleDefine.PKG_ROLE_PLAYER),
        (@"Role\Test", ResourceAssetbundleDefine.PKG_ROLE_TEST),
        (@"Role\Weapon", ResourceAssetbundleDefine.PKG_ROLE_WEAPON),
        (@"Role\Wings", ResourceAssetbundleDefine.PKG_ROLE_WINGS),
        (@"Role\Drop", ResourceAssetbundleDefine.PKG_ROLE_DROP),
    ];

    /// <summary>The packages of screens and controls, open from their first use on.</summary>
    readonly Dictionary<string, Package> uiabs = [];

    public EngineObject? LoadUI(string name) => LoadUI(ResourceAssetbundleDefine.PKG_UI_PANEL, name);

    public EngineObject? LoadUIControl(string name) => LoadUI(ResourceAssetbundleDefine.PKG_UI_CONTROL, name);

    EngineObject? LoadUI(string packageName, string assetName)
    {
        if (ResourcesManager.Instance.CurrentVersionInfo is null)
        {
            LogCtrl.Error("本地版本文件为空！");
            return null;
        }
        if (!uiabs.TryGetValue(packageName, out var package))
        {
            if (Package.Open(PackageFolder.Local(packageName)) is not { } opened)
            {
                Log.Error("没有找到 " + packageName);
                return null;
            }
            uiabs[packageName] = package = opened;
        }
        if (package.Contains(assetName)) return package.Load<EngineObject>(assetName);
        Log.Error($"{packageName} 中没有找到 {assetName}");
        return null;
    }

    /// <summary>A picture in the shown language, or else the one for all.</summary>
    public Texture? LoadUITexture(string texName)
    {
        if (string.IsNullOrEmpty(texName)) return null;
        string name = Utilities.GetFileNameWithoutExtension(texName),
            packageName = LocalizationConfig.GetUITexturePath(ResourceAssetbundleDefine.PKG_UI_TEXTURE);
        if (!IsContainsAssetBundle(packageName)) LoadAssetBundle(packageName);
        if (GetLoadedAssetBundle(packageName)?.AB is not { } package) return null;
        return package.Contains(name) ? package.Load<Texture>(name) : LoadCNUITexture(name);
    }

    public Texture? LoadCNUITexture(string texName)
    {
        if (GetLoadedAssetBundle(ResourceAssetbundleDefine.PKG_UI_TEXTURE)?.AB is not { } package) return null;
        if (package.Contains(texName)) return package.Load<Texture>(texName);
        Log.Error($"{ResourceAssetbundleDefine.PKG_UI_TEXTURE} 中没有找到 {texName}");
        return null;
    }

    /// <summary>Opens what every screen draws from.</summary>
    public void LoadAtlas()
    {
        SettingValues.Register(LoadUITexture);      // screens name their pictures, too
        LoadShared([.. interfacePackages, LocalizationConfig.GetUITexturePath(ResourceAssetbundleDefine.PKG_UI_TEXTURE)]);
    }

    static readonly string[] interfacePackages =
    [
        ResourceAssetbundleDefine.PKG_ATLAS_COMMON, ResourceAssetbundleDefine.PKG_ATLAS_CREATEPLAYER,
        ResourceAssetbundleDefine.PKG_ATLAS_EMOJI,
        ResourceAssetbundleDefine.PKG_ATLAS_HUODONG, ResourceAssetbundleDefine.PKG_ATLAS_MAIL, ResourceAssetbundleDefine.PKG_ATLAS_MAIN,
        ResourceAssetbundleDefine.PKG_ATLAS_MISSION, ResourceAssetbundleDefine.PKG_ATLAS_MOUNTS, ResourceAssetbundleDefine.PKG_ATLAS_PET,
        ResourceAssetbundleDefine.PKG_ATLAS_SKILL, ResourceAssetbundleDefine.PKG_ATLAS_TEAM, ResourceAssetbundleDefine.PKG_ATLAS_XUNLU,
        ResourceAssetbundleDefine.PKG_ATLAS_LOADINGFRAME, ResourceAssetbundleDefine.PKG_UI_TEXTURE,
    ];

    /// <summary>Opens packages that the whole game uses, as far as the content has them.</summary>
    public void LoadShared(string[] names)
    {
        foreach (string name in names)
        {
            if (ResourcesManager.Instance.CurrentVersionInfo?.FindItem(name) is null) continue;
            LoadAssetBundle(name);
            _ = GetLoadedAssetBundle(name)?.AB.LoadAll<Atlas>().Count();        // sprites are found once their atlas is read
        }
    }

    /// <summary>The picture of an equipment slot (EnumEquipPartType) with nothing in it; empty for parts without one.</summary>
    public string GetEquipEmptyTexName(int equipPartType) => emptySlots.ElementAtOrDefault(equipPartType) ?? "";

    public Texture? GetEquipEmptyIcon(int equipPartType) => LoadUITexture(GetEquipEmptyTexName(equipPartType));

    /// <summary>Finds the package and the asset of a figure's model.</summary>
    public AssetBundleBatch GetRoleBatch(string path)
    {
        string? packageName = rolePackages.FirstOrDefault(role => path.Contains(role.Folder, StringComparison.Ordinal)).Package;
        if (packageName is null) LogCtrl.Error("未知的Path:" + path);
        return new(packageName ?? "", path);
    }
}
