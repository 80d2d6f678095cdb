/// <summary>What the main screen shows when the player transforms.</summary>
public sealed class MainTransformEffect : Component
{
    [Child("transEffectMain")] readonly Node _objectFabaoMain = null!;

    protected override void OnStart() => this.Follow(
        () => TransformButton.Shine(_objectFabaoMain, TransformersModule.Instance.IsTransformers,
            EnumSystemIntParam.TransformersEffectMain),
        NotificationNames.TRANSFORMERS_REFRESH_STATE);
}
