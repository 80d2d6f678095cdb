/// <summary>Finds the ground below a place, and the world under the pointer.</summary>
[Unlisted]
public sealed class CameraTools : Singleton<CameraTools>
{
    const float lowestGround = -100, clearance = .01f, rayLength = 2000;

    readonly List<RayHit> hits = [];

    /// <summary>The height to stand at; where there is no ground, the one that the place has.</summary>
    public float ComputePosHeight(Vector3 position) =>
        Physics.GroundHeight(position.X, position.Z) is { } ground ? Math.Max(ground, lowestGround) + clearance : position.Y;

    /// <summary>The highest point that lies under a pixel, on whichever layer; zero when there is none.</summary>
    public Vector3 GetHitMousePoint(Vector2 screenPoint, string layerName)
    {
        if (Camera.Main is not { } camera) return Vector3.Zero;
        Physics.RaycastAll(camera.ScreenRay(screenPoint), rayLength, ~(1u << Layers.None), hits);
        return hits.Count == 0 ? Vector3.Zero : hits.MaxBy(static hit => hit.Point.Y).Point;
    }
}
