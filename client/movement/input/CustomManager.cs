/// <summary>Where the game hears in which direction the player steers, whether by joystick or by keys.</summary>
public sealed class CustomManager : Singleton<CustomManager>
{
    public delegate void MoveStartHandler();
    /// <param name="dir">As on the screen: x to the right, z away from the player.</param>
    public delegate void MoveHandler(Vector3 dir);
    public delegate void MoveEndHandler();
    public delegate void SpeedModiferHandle(float change);
    public delegate void UserPositionToUIHandle(Vector3 pos);

    /// <summary>Called with the player's place whenever he moves; maps add and remove themselves.</summary>
    public UserPositionToUIHandle? UserPositionToUI;

    /// <summary>The sources share them, so that it doesn't matter which is made when.</summary>
    readonly MoveHandlers handlers = new();

    public KeyInput? CustomKeyInput { get; private set; }
    public MouseInput? CustomMouseInput { get; private set; }
    public JoystickInput? CustomJoystickInput { get; private set; }

    /// <summary>His hand is on the joystick or a walking key.</summary>
    public bool IsSteering => CustomJoystickInput?.isMoving == true || CustomKeyInput?.IsMoveing() == true;

    public override void On_Init() => InitEditorInput();

    /// <summary>Keys, mouse and joystick: what a desktop has.</summary>
    public void InitEditorInput()
    {
        InitStandaloneInput();
        CustomMouseInput ??= new();
    }

    public void InitStandaloneInput()
    {
        InitMobileInput();
        CustomKeyInput ??= new(handlers);
    }

    public void InitMobileInput() => CustomJoystickInput ??= new(handlers);

    public override void On_Update(float ElapsedSeconds)
    {
        if (CustomJoystickInput is not { } joystick) return;
        joystick.OnUpdate();
        if (joystick.InWorld) CustomMouseInput?.OnUpdate();
        if (joystick.InWorld && DeviceSettings.Current.Tools) MapTools.OnUpdate();
        if (CustomKeyInput is not { } keys) return;
        // Whatever takes the joystick away takes the keys too.
        keys.active = joystick.Usable && Engine.UI.Focus.Holder is null;
        keys.OnUpdate();
    }

    public override void On_Destroy()
    {
        CustomJoystickInput?.OnDestroy();
        base.On_Destroy();
    }

    public void BindMoveStart(MoveStartHandler? handler) => handlers.OnMoveStartHandler += handler;
    public void BindMove(MoveHandler? handler) => handlers.OnMoveHandler += handler;
    public void BindMoveEnd(MoveEndHandler? handler) => handlers.OnMoveEndHandler += handler;
    public void UnBindMoveStart(MoveStartHandler? handler) => handlers.OnMoveStartHandler -= handler;
    public void UnBindMove(MoveHandler? handler) => handlers.OnMoveHandler -= handler;
    public void UnBindMoveEnd(MoveEndHandler? handler) => handlers.OnMoveEndHandler -= handler;

    public void SetActiveState(EInputState state)
    {
        if (state != EInputState.Unknown) CustomJoystickInput?.active = state == EInputState.Enable;
    }

    public bool IsInJoystickRange(Vector2 position) => CustomJoystickInput?.IsInJoystickRange(position) == true;

    /// <summary>A finger or the button went down: what the last one did is forgotten.</summary>
    public void TouchStart()
    {
        CustomMouseInput?.TouchStart();
        CustomJoystickInput?.TouchStart();
    }

    /// <summary>The touch that ends now was no tap.</summary>
    public bool IsSwipedOrPinched() => CustomJoystickInput is { } source && (source.Swiped || source.Pinched || source.Joysticked);

    public void EnableTouchGestures() => CustomJoystickInput?.EnableTouchGestures();
}
