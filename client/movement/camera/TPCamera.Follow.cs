public sealed partial class TPCamera
{
    /// <summary>A target that is farther from the followed point was put there: the camera jumps instead of flying after it.</summary>
    const float Leap = 12;
    const float LockTurnRate = 3.5f;

    /// <summary>How quickly the pivot turns after the input, and the look point follows the target; for each second.</summary>
    [Setting] public float SmoothCameraRotation = 12, SmoothFollow = 10;

    /// <summary>The camera comes nearer when something on these layers lies between it and the look point.</summary>
    [Setting] public bool isCollider;
    [Setting] public List<string> cullingLayer = ["Default"];
    /// <summary>The look point sinks to this height when there is hardly any room behind it.</summary>
    [Setting] public float cullingHeight = 1;

    uint cullingMask;
    Vector3 targetPos;
    float targetHeight;

    /// <summary>
    /// From 0 to 1: the camera looks down more steeply behind a hill, and at the foot of a cliff, where it would stand inside the player.
    /// </summary>
    float steepness;

    Quaternion WantedRotation => Rotations.FromAngles(new(mouseY, mouseX, 0));

    protected override void OnLateStep()
    {
        if (TargetLookAt is not { } pivot) return;
        bool arriving = followedIn != Scenes.Current;
        TakeOver();
        Blend();
        if (target == null) return;
        if (arriving || Vector3.Distance(targetPos, target!.Position) > Leap) Snap();
        targetPos = AroundOrigin(targetPos, target!.Position, Part(SmoothFollow));
        Place(gap: .5f, turn: Part(LockTurnRate));
        pivot.Rotation = Quaternion.Slerp(pivot.Rotation, WantedRotation, Part(SmoothCameraRotation));
        if (ears is not null) ears.Node.Rotation = pivot.Rotation;
        mainCamera!.FieldOfView = currentState.fieldOfView;
        (mainCamera.Subject, mainCamera.Followed) = (pivot.Position, target);
        cameraExtraMovement?.Invoke(this);
    }

    /// <summary>Puts the camera where the state wants it, at once.</summary>
    public void SetCameraInfo()
    {
        if (TargetLookAt is null) return;
        currentState.Slerp(lerpState, lerpState, 1);
        mouseX = lerpState.mouseX;
        mouseY = lerpState.mouseY;
        distance = lerpState.distance;
        targetHeight = currentState.Height;
        if (target == null) return;
        TakeOver();
        Snap();
        distance = Place(gap: .2f, turn: 1);
    }

    void Snap() => (targetPos, TargetLookAt!.Rotation) = (target!.Position, WantedRotation);

    /// <summary>Returns how far from the look point the camera stands.</summary>
    /// <param name="gap">Metres that it keeps from an obstacle.</param>
    /// <param name="turn">How much of the way it turns to a lock target.</param>
    float Place(float gap, float turn)
    {
        const float beyond = .2f;
        var pivot = TargetLookAt!;
        var dir = Vector3.Normalize(pivot.Forward * currentState.forward + pivot.Right * currentState.right);
        var lookPoint = targetPos + Vector3.UnitY * targetHeight;
        steepness = float.Lerp(steepness, SteepnessPast(dir, lookPoint, currentState.minDistance + gap), turn);
        dir = Steeper(dir, steepness);
        if (Obstacle(lookPoint, dir, distance) is { } near)
        {
            float room = (near - gap - currentState.minDistance) / Math.Max(distance - currentState.minDistance, MathfUtils.EPSILON);
            lookPoint = targetPos + Vector3.UnitY * MathfUtils.LerpFloat(cullingHeight, targetHeight, room);
        }
        float tempDistance = Math.Max(Obstacle(lookPoint, dir, distance + beyond) - gap ?? distance, beyond);
        Node.Position = lookPoint + dir * tempDistance;
        pivot.Position = lookPoint;
        if (lockTarget == null) Node.Forward = -dir;
        else if (lockTarget!.Position - Node.Position is var way && way != Vector3.Zero)
            Node.Rotation = Quaternion.Slerp(Node.Rotation, Rotations.Look(way), turn);
        return tempDistance;
    }

    /// <summary>How steeply it has to look down at least, to see him over what rises behind him.</summary>
    /// <param name="nearest">What is farther away and reaches up to the look point brings the camera before it.</param>
    float SteepnessPast(Vector3 dir, Vector3 lookPoint, float nearest)
    {
        const float thigh = .6f, step = .1f, most = .8f;
        float part = 0;
        while (part < most && IsHidden(Steeper(dir, part))) part += step;
        return part;

        bool IsHidden(Vector3 dir) => Obstacle(
            targetPos + Vector3.UnitY * thigh, dir, Obstacle(lookPoint, dir, distance) is null ? distance : nearest) is not null;
    }

    static Vector3 Steeper(Vector3 dir, float part) => Vector3.Normalize(Vector3.Lerp(dir, Vector3.UnitY, part));

    float? Obstacle(Vector3 from, Vector3 dir, float length) =>
        isCollider ? Physics.Raycast(new(from, dir), length, cullingMask)?.Distance : null;

    /// <summary>The part of a way that is gone in this frame: the same motion at any frame rate, and never more than all.</summary>
    static float Part(float rate) => 1 - MathF.Exp(-rate * Clock.Delta);

    /// <summary>Blends direction and length as seen from the world's origin.</summary>
    static Vector3 AroundOrigin(Vector3 from, Vector3 to, float t)
    {
        var straight = Vector3.Lerp(from, to, t);
        float length = straight.Length();
        return length < Leap ? straight : straight * (float.Lerp(from.Length(), to.Length(), t) / length);
    }
}
