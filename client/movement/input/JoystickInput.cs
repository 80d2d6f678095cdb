using Engine.UI;

namespace Karvell.Common;

/// <summary>The joystick on the screen, and the gestures that turn and zoom the camera. The left mouse button counts as a finger.</summary>
public sealed partial class JoystickInput
{
    readonly MoveHandlers handlers;
    readonly Node controlRoot;
    readonly Gestures gestures;
    readonly Joystick joystick;
    bool isActive = true, shown;
    int? ownDepth;

    public JoystickInput(MoveHandlers handlers)
    {
        this.handlers = handlers;
        controlRoot = Resources.Load<Node>("Prefabs/Scene/ControlRoot")!.Copy();
        controlRoot.KeepAcrossScenes();
        (gestures, joystick) = (controlRoot.GetBelow<Gestures>(inactiveToo: true)!, controlRoot.GetBelow<Joystick>(inactiveToo: true)!);
        MessageController.Instance.AddNotification(NotificationNames.CLOSE_MUTEX_UI, EventJoystickShow);
        MessageController.Instance.AddNotification(NotificationNames.OPEN_MUTEX_UI, EventJoystickHide);
        (gestures.Enabled, joystick.Node.Active) = (false, false);
        gestures.Pinch += OnPinch;
        gestures.PinchEnd += () => isPinch = false;
        gestures.SwipeStart += OnSwipeStart;
        gestures.Swipe += OnSwipe;
        gestures.SwipeEnd += OnSwipeEnd;
        joystick.MoveStart += OnMoveStart;
        joystick.Move += OnMove;
        joystick.MoveEnd += OnMoveEnd;
    }

    /// <summary>It is held.</summary>
    public bool isMoving { get; private set; }

    /// <summary>The joystick was moved since the last touch began.</summary>
    public bool Joysticked { get; private set; }

    /// <summary>Switching it off lets go of the joystick.</summary>
    public bool active
    {
        get => isActive;
        set
        {
            if (!value) OnMoveEnd();
            isActive = value;
        }
    }

    /// <summary>There is somebody to steer: the login screens close like any other, but bring no joystick.</summary>
    public bool InWorld => gestures.Enabled && EntityManager.User is not null;

    /// <summary>It is there, and switched on.</summary>
    public bool Usable => isActive && joystick.Running;

    public void OnUpdate()
    {
        if (controlRoot.Destroyed) return;
        if (InWorld && controlRoot.Parent is null) controlRoot.SetParent(UIControlCenter.UIParent, keepWorld: false);
        joystick.Node.Active = shown && InWorld;
        joystick.Read();
        if (InWorld) gestures.Read();
    }

    public void OnDestroy()
    {
        MessageController.Instance.RemoveNotification(NotificationNames.CLOSE_MUTEX_UI, EventJoystickShow);
        MessageController.Instance.RemoveNotification(NotificationNames.OPEN_MUTEX_UI, EventJoystickHide);
        controlRoot.Destroy();
    }

    public void TouchStart() => Swiped = Pinched = Joysticked = false;

    public void EventJoystickShow(Notification? notification) => shown = true;

    public void EventJoystickHide(Notification? notification) => shown = false;

    /// <summary>Puts the joystick above the screens of a lower depth; none puts it back beneath all.</summary>
    public void Raise(int? depth)
    {
        if (controlRoot.Destroyed || controlRoot.Get<Panel>() is not { } panel) return;
        ownDepth ??= panel.Depth;
        panel.Depth = depth ?? ownDepth.Value;
    }

    public void SetJoystickAlpha(float alpha) => joystick.Alpha = alpha;

    public bool IsInJoystickRange(Vector2 position) => joystick.Holds(position);

    public void EnableTouchGestures() => gestures.Enabled = true;

    void OnMoveStart()
    {
        if (!isActive) return;
        isMoving = Joysticked = true;
        handlers.OnMoveStartHandler?.Invoke();
    }

    void OnMove(Vector2 axis)
    {
        if (!isActive) return;
        if (!isMoving) OnMoveStart();       // it was switched on while held
        Joysticked = true;
        handlers.OnMoveHandler?.Invoke(new(axis.X, 0, axis.Y));
    }

    void OnMoveEnd()
    {
        if (!isMoving) return;
        isMoving = false;
        handlers.OnMoveEndHandler?.Invoke();
    }
}
