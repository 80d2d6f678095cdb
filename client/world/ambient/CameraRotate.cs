/// <summary>On the camera rig: the view circles by itself.</summary>
public sealed class CameraRotate : Component
{
    /// <summary>Degrees a second.</summary>
    [Setting] public float speed;

    TPCamera? tPCamera;

    protected override void OnStart() => tPCamera = Node.Get<TPCamera>();

    protected override void OnStep() => tPCamera?.mouseX += speed * Clock.Delta;
}
