public sealed partial class TPCamera
{
    /// <summary>The lock angle of a scene in which the player may turn the view.</summary>
    const float NoLock = -1;

    /// <summary>Degrees of yaw, degrees of pitch and metres of distance for each unit of input.</summary>
    [Setting] public float X_MouseSensitivity = 3, Y_MouseSensitivity = 3, S_MouseSensitivity = .05f;
    [Setting] public float Y_MinLimit = -40, Y_MaxLimit = 80;

    /// <summary>In the free view a move turns or tilts, whichever it does more of.</summary>
    public void SetRotation(Vector2 value)
    {
        if (cameraView == ECameraView.LockView) return;
        isLerpCamera = false;
        if (cameraView == ECameraView.Lock2P5View || Math.Abs(value.X) > Math.Abs(value.Y)) mouseX += value.X * X_MouseSensitivity;
        else mouseY -= value.Y * Y_MouseSensitivity;
        if (cameraView == ECameraView.FreeView) mouseY = Helper.ClampAngle(mouseY, Y_MinLimit, Y_MaxLimit);
    }

    /// <summary>Above 0 comes nearer.</summary>
    public void SetDistance(float value) => SetFreeViewDistance(value);

    public void SetFreeViewDistance(float value) =>
        distance = Math.Clamp(distance - S_MouseSensitivity * value, currentState.minDistance, currentState.maxDistance);

    /// <summary>One step of a zoom that, within a band of distances, also swings down towards the player.</summary>
    public void SetLockViewDistance(float value)
    {
        var state = lerpState;
        int step = value > 0 ? -1 : 1;
        if (distance >= state.endZoomDistance && distance < state.startZoomDistance)
            (mouseX, mouseY) = (mouseX + step * state.zoomAngleAateX, mouseY + step * state.zoomAngleAateY);
        if (distance >= state.minDistance && distance <= state.maxDistance) distance += step * state.zoomDistanceAate;
        mouseX = Math.Clamp(mouseX, state.endZoomAngle.X, state.startZoomAngle.X);
        mouseY = Math.Clamp(mouseY, state.endZoomAngle.Y, state.startZoomAngle.Y);
        distance = Math.Clamp(distance, currentState.minDistance, currentState.maxDistance);
    }

    /// <summary>Fixes the yaw; -1 sets the view free.</summary>
    public void SetLockCamera(float angle)
    {
        bool free = MathfUtils.Approximately(angle, NoLock);
        cameraView = free ? ECameraView.FreeView : ECameraView.LockView;
        if (!free) SetCameraRotate(angle);
    }

    public void SetCameraRotate(float angle) => mouseX = angle % Turn;
}
