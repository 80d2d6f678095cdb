/// <summary>
/// The game's say in the shadows of figures. The engine draws them, from the sun's side and around what the camera looks at.
/// </summary>
public static class ShadowMap
{
    /// <summary>Call it after a scene has loaded: without this light its figures stand in even light.</summary>
    public static void AdjustLight()
    {
        if (!Stage.Lights.Any(static light => light is { Kind: LightKind.Directional, Node.Tag: "Player" })) LogCtrl.Error("没找到照人的灯");
    }

    /// <summary>Only figures on these layers cast a shadow; the others stand on a dark spot.</summary>
    public static void SetCameraLayer(params ReadOnlySpan<string> layerNames) => Quality.ShadowLayers = Layers.Mask(layerNames);
}
