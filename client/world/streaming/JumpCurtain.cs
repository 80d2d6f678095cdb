using Engine.UI;

/// <summary>
/// Darkens the world, not the main screen, after a jump within a large map, so that nobody watches the houses being put up.
/// </summary>
public sealed class JumpCurtain : Component
{
    const float longest = 3, fade = .4f;

    [Child("Cloth")] readonly Widget cloth = null!;

    bool isDrawn;

    protected override void OnStart() => cloth.Alpha = 0;

    protected override void OnLateStep()
    {
        var map = DynamicLoadManager.Instance;
        bool hides = !map.IsFilled && Clock.RealTime - map.LastJump < longest && !LoadingManager.IsShowing;
        if (hides != isDrawn) AssetBundleManager.Instance.IsHurried = isDrawn = hides;
        cloth.Alpha = hides ? 1 : Math.Max(0, cloth.Alpha - Clock.RealDelta / fade);
    }

    protected override void OnDisabled()
    {
        if (isDrawn) AssetBundleManager.Instance.IsHurried = isDrawn = false;
        cloth.Alpha = 0;
    }
}
