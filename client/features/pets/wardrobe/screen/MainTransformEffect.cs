/// <summary>What the main screen shows when the player transforms.</summary>
public sealed class MainTransformEffect : Component
{
    [Child("transEffectMain")] readonly Node _objectFabaoMain = null!;

    protected override void OnStart() => this.Follow(EventRefresgTrasformers, NotificationNames.TRANSFORMERS_REFRESH_STATE);

    /// <summary>
    /// Sets the effect from the current state instead of toggling it, so a repeated notification
    /// with the same state leaves a running effect alone.
    /// </summary>
    void EventRefresgTrasformers() =>
        TransformButton.Shine(_objectFabaoMain, TransformersModule.Instance.IsTransformers, EnumSystemIntParam.TransformersEffectMain);
}
