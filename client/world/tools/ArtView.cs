/// <summary>In the art preview: the camera follows the figure that is looked at.</summary>
public sealed class ArtView : Component
{
    [Setting] public Node? player;

    protected override void OnStart()
    {
        var camera = TPCamera.instance;
        (camera.target, camera.cameraView) = (player, TPCamera.ECameraView.Lock2P5View);
        camera.SetCameraInfo();
    }
}
