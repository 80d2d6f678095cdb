/// <summary>Its figure leaves fading copies behind for as long as this is on.</summary>
public sealed class AddGhostEffect : Component
{
    /// <summary>Milliseconds.</summary>
    [Setting] public float beginTime, showTime, intervalTime, fadeBeginTime, fadeTime;

    protected override void OnEnabled() => GhostEffect.Begin(Node, beginTime, showTime, intervalTime, fadeBeginTime, fadeTime);

    protected override void OnDisabled() => GhostEffect.End(Node);
}
