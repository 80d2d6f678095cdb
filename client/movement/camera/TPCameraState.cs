/// <summary>One kind of view: where the camera stands to what it follows, and how far the player may zoom.</summary>
public sealed class TPCameraState
{
    [Setting] public string Name = "";
    /// <summary>How much of the pivot's forward and right make the direction from the look point to the camera.</summary>
    [Setting] public float forward = -1, right = .35f;
    /// <summary>Yaw and pitch, in degrees.</summary>
    [Setting] public float mouseX = 45, mouseY = 60;
    [Setting] public float distance = 10, fieldOfView, maxDistance = 15, minDistance = 3.7f;
    /// <summary>Of the look point above the target.</summary>
    [Setting] public float Height = 1.5f;

    // The zoom that also turns: the limits of yaw and pitch, the band of distances, and what a step changes.
    [Setting] public Vector2 startZoomAngle = new(80, 45), endZoomAngle = new(75, 13);
    [Setting] public float startZoomDistance = 10, endZoomDistance = 6;
    [Setting] public float zoomAngleAateX = 1.55f, zoomAngleAateY = .25f, zoomDistanceAate = .2f;

    /// <summary>The same values under another name.</summary>
    public TPCameraState CopyState(string name)
    {
        var copy = (TPCameraState)MemberwiseClone();
        copy.Name = name;
        return copy;
    }

    /// <summary>Takes on a straight blend of what shapes the view; yaw, pitch and distance are the camera's own.</summary>
    public void Slerp(TPCameraState from, TPCameraState to, float t)
    {
        forward = MathfUtils.LerpFloat(from.forward, to.forward, t);
        right = MathfUtils.LerpFloat(from.right, to.right, t);
        minDistance = MathfUtils.LerpFloat(from.minDistance, to.minDistance, t);
        maxDistance = MathfUtils.LerpFloat(from.maxDistance, to.maxDistance, t);
        Height = MathfUtils.LerpFloat(from.Height, to.Height, t);
        fieldOfView = MathfUtils.LerpFloat(from.fieldOfView, to.fieldOfView, t);
    }
}
