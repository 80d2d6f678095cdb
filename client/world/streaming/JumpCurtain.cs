using Engine.UI;

/// <summary>
/// Darkens the world, not the main screen, after a jump within a large map, so that nobody watches the houses being put up.
/// </summary>
public sealed class JumpCurtain : Component
{
    const float longest = 3, fade = .4f;

    [Child("Cloth")] readonly Widget cloth = null!;

    /// <summary>The last jump that the player has seen the end of. Houses that come as he walks on from there need no curtain.</summary>
    double seen = double.NegativeInfinity;

    bool isDrawn;

    protected override void OnStart() => cloth.Alpha = 0;

    protected override void OnLateStep()
    {
        var map = DynamicLoadManager.Instance;
        bool hides = map.LastJump != seen && !map.IsFilled && Clock.RealTime - map.LastJump < longest && !LoadingManager.IsShowing;
        if (!hides) seen = map.LastJump;
        if (hides != isDrawn) Draw(hides);
        cloth.Alpha = hides ? 1 : Math.Max(0, cloth.Alpha - Clock.RealDelta / fade);
    }

    protected override void OnDisabled()
    {
        if (isDrawn) Draw(false);
        cloth.Alpha = 0;
    }

    /// <summary>Behind it, as behind the loading screen, houses may take all the time of a frame.</summary>
    void Draw(bool hides)
    {
        isDrawn = hides;
        AssetBundleManager.Instance.IsHurried = hides || LoadingManager.IsShowing;
    }
}
