/// <summary>Turns the sky, and leaves it as it found it.</summary>
public sealed class RotateSkybox : Component
{
    const float fullTurn = 360;

    /// <summary>Degrees a second.</summary>
    [Setting] public float speed;

    float rotate, orignalRotate;
    Sky? skybox;

    protected override void OnStart()
    {
        skybox = Stage.Sky;
        orignalRotate = skybox?.Rotation ?? 0;
    }

    protected override void OnStep()
    {
        if (skybox == null) return;
        rotate += speed * Clock.Delta;
        if (rotate >= fullTurn) rotate = 0;
        skybox.Rotation = rotate;
    }

    protected override void OnDestroyed() => skybox?.Rotation = orignalRotate;
}
