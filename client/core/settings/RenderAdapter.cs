/// <summary>Makes the picture as rich as the player's quality level says.</summary>
public static class RenderAdapter
{
    const int standardResolution = 900;
    const int particlesBeforeLoad = 5;

    static readonly uint characters = Layers.Mask("Player", "Pet", "User", "UserPet", "InteractLightNpc");
    static readonly uint buildings = Layers.Mask("OpenNRM", "DefaultNRM");

    static QualityPrototype? qualityPrototype;

    /// <summary>The most particle effects that hang on figures before others do without.</summary>
    public static int ParticleLevel => CurrentRow()?.ParticleLevel ?? particlesBeforeLoad;

    public static void SetGraphicQuality()
    {
        if (FindRow()) ApplyGraphicQuality(qualityPrototype!);
    }

    public static void ApplyGraphicQuality(QualityPrototype row)
    {
        ApplyEngineQuality(row);
        Runtime.Devices.Screen.FrameRate = row.FPS;
        ApplySceneGraphicQuality(row);
    }

    /// <summary>What a freshly loaded scene needs again: its lights, shadows and camera effects.</summary>
    public static void ApplySceneGraphicQuality(QualityPrototype row)
    {
        foreach (var light in Node.FindComponents<Light>())
        {
            if (light.Kind != LightKind.Directional || light.Node.Tag == "IgnoreGraphicQuality") continue;
            if (!row.IsOpenLighting) light.Layers = 1u << Layers.None;
            else if (light.Node.Tag == "Player") light.Layers = characters;
            else if (light.Node.Tag == "NRM") light.Layers = buildings;
        }
        ShadowMap.SetCameraLayer(row.IsOpenShadow ? row.ShadowObjects : []);
        Quality.CameraEffects = row.IsOpenImageEffects;
        Quality.ColourCurves = ModuleHelper.sceneModule?.sceneMapPrototype?.isUseColorCorrection ?? true;
    }

    public static void ChangeScene()
    {
        if (FindRow()) ApplySceneGraphicQuality(qualityPrototype!);
    }

    /// <summary>Draws the world as finely as the display can, or more coarsely and so faster.</summary>
    public static void ChangeResolution() =>
        Quality.PictureHeight = SystemSettingManager.Instance.IsHighResolution ? int.MaxValue : standardResolution;

    internal static void ApplyEngineQuality(QualityPrototype row) =>
        (Quality.Level, Quality.ShaderDetail) = (row.QualitySettingsValue, row.ShaderLod);

    /// <summary>None before the tables are loaded.</summary>
    internal static QualityPrototype? CurrentRow() => PrototypeManager.Instance.GetTableCount<QualityPrototype>() == 0
        ? null
        : QualityPrototype.Of((int)SystemSettingManager.Instance.GraphicQualityType);

    /// <summary>Without a row for the level everything stays as it is.</summary>
    static bool FindRow()
    {
        if (CurrentRow() is not { } row) return false;
        qualityPrototype = row;
        return true;
    }
}
