public sealed partial class TPCamera
{
    const float Turn = 360;

    /// <summary>Seconds that a blend between two states takes.</summary>
    [Setting] public float SmoothBetweenState = .05f;

    /// <summary>Yaw, pitch, distance and height are on their way to the last state asked for; callers set it after asking.</summary>
    public bool isLerpCamera;

    /// <summary>The state in force, the one that is blended to, and the values that the blend began with.</summary>
    TPCameraState currentState = new(), lerpState = new(), cacheLerpState = new();
    bool isLerpState;
    float currentSmoothBetweenStateTime, currentLerpCameraTime;
    /// <summary>The yaw from before the wardrobe.</summary>
    float cacheX;

    public void ChangeState(string stateName, bool hasSmooth)
    {
        if (CameraStateList?.Find(stateName) is not { } state) return;
        (lerpState, cacheLerpState) = (state.CopyState("lerp"), state.CopyState("lerp"));
        (cacheLerpState.mouseX, cacheLerpState.mouseY, cacheLerpState.distance) = (mouseX, mouseY, distance);
        (cacheLerpState.Height, cacheLerpState.fieldOfView) = (targetHeight, currentState.fieldOfView);
        (isLerpState, currentSmoothBetweenStateTime, currentLerpCameraTime) = (hasSmooth, 0, 0);
        if (!hasSmooth) currentState = state.CopyState("");
        mainCamera!.FieldOfView = currentState.fieldOfView;
    }

    /// <summary>Swings round to the player's face.</summary>
    public void ChangeToSurfaceState()
    {
        cacheX = mouseX %= Turn;
        ChangeState("Surface", hasSmooth: true);
        isLerpCamera = true;
        if (target == null) return;
        // By its yaw, not by where it looks: that lags behind while it still swings.
        float swing = float.RadiansToDegrees(Rotations.YawOf(-target!.Forward)) - mouseX;
        lerpState.mouseX = mouseX + MathF.IEEERemainder(swing, Turn);
    }

    /// <summary>Swings back to the yaw from before.</summary>
    public void ChangeFromSurfaceState()
    {
        mouseX %= Turn;
        if (cacheX > 0 && mouseX < 0) mouseX += Turn;
        else if (cacheX <= 0 && mouseX > 0) mouseX -= Turn;
        ChangeState(NormalState, hasSmooth: true);
        isLerpCamera = true;
        lerpState.mouseX = cacheX;
    }

    /// <summary>Blends to a state's distance, tilt and height, and goes on looking the same way.</summary>
    public void ChangeStateOnly(string stateName)
    {
        float yaw = isLerpCamera ? lerpState.mouseX : mouseX;
        ChangeState(stateName, hasSmooth: true);
        (isLerpCamera, lerpState.mouseX) = (true, yaw);
    }

    void Blend()
    {
        if (isLerpCamera)
        {
            float t = Advance(ref currentLerpCameraTime, ref isLerpCamera);
            mouseX = float.Lerp(cacheLerpState.mouseX, lerpState.mouseX, t);
            mouseY = float.Lerp(cacheLerpState.mouseY, lerpState.mouseY, t);
            distance = float.Lerp(cacheLerpState.distance, lerpState.distance, t);
            targetHeight = float.Lerp(cacheLerpState.Height, lerpState.Height, t);
        }
        if (isLerpState) currentState.Slerp(cacheLerpState, lerpState, Advance(ref currentSmoothBetweenStateTime, ref isLerpState));
    }

    /// <summary>How far a blend is, 0 to 1; it ends with the frame that shows 1.</summary>
    float Advance(ref float time, ref bool running)
    {
        running = time < SmoothBetweenState;
        float t = running ? time / SmoothBetweenState : 1;
        time = running ? time + Clock.Delta : 0;
        return t;
    }
}
