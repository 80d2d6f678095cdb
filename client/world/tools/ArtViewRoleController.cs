using Engine.UI;

/// <summary>Walks the figure of the art preview where the joystick points, and lets it fall to the ground.</summary>
public sealed class ArtViewRoleController : Component
{
    const float moveSpeed = 5, gravity = 20, deadZone = .1f;

    /// <summary>Without it the figure runs on the spot.</summary>
    [Setting] public bool canRun = true;

    ArtViewPlayer? player;
    Joystick? joystick;
    Vector2 joystickAxis;
    Vector3 moveDirection;
    float verticalSpeed;
    bool isRun, grounded;

    public bool isJoystickMove { get; private set; }

    public void On_JoystickMove(Vector2 axis) => (isJoystickMove, joystickAxis) = (true, axis);

    public void On_JoystickMoveEnd() => isJoystickMove = false;

    public bool IsGrounded() => grounded;

    /// <summary>From the joystick's axes to the ground, as the camera sees it.</summary>
    public static Vector3 GetTargetDirection(float x, float z)
    {
        if (Camera.Main is not { } camera) return Vector3.Zero;
        var forward = Vector3.Normalize(camera.Node.Forward with { Y = 0 });
        return x * new Vector3(forward.Z, 0, -forward.X) + z * forward;
    }

    public void OnUpate(float ElapsedSeconds)
    {
        if (!Enabled) return;
        var (h, v) = isJoystickMove ? (joystickAxis.X, joystickAxis.Y) : (0, 0);
        verticalSpeed = grounded ? 0 : verticalSpeed - gravity * ElapsedSeconds;
        if (isRun && MathfUtils.Approximately(h, 0) && MathfUtils.Approximately(v, 0)) Stand();
        if (Math.Abs(h) > deadZone || Math.Abs(v) > deadZone)
        {
            if (!isRun) player?.animator?.Play("run");
            isRun = true;
            Node.Forward = GetTargetDirection(h, v);
            moveDirection = canRun ? Node.Forward * (moveSpeed * ElapsedSeconds) : Vector3.Zero;
        }
        Move(moveDirection + Vector3.UnitY * (verticalSpeed * ElapsedSeconds));
    }

    protected override void OnStart() => player = Node.Get<ArtViewPlayer>();

    protected override void OnEnabled()
    {
        if ((joystick = Node.FindComponent<Joystick>()) is null) return;
        joystick.Move += On_JoystickMove;
        joystick.MoveEnd += On_JoystickMoveEnd;
    }

    protected override void OnDisabled()
    {
        joystick?.Move -= On_JoystickMove;
        joystick?.MoveEnd -= On_JoystickMoveEnd;
        isJoystickMove = false;
        Stand();
    }

    void Stand()
    {
        (isRun, moveDirection) = (false, Vector3.Zero);
        player?.animator?.Play("idle");
    }

    void Move(Vector3 step)
    {
        var place = Node.Position + step;
        if (Physics.GroundHeight(place.X, place.Z) is not { } ground) return;       // the land ends here
        grounded = place.Y <= ground;
        Node.Position = place with { Y = Math.Max(place.Y, ground) };
    }
}
