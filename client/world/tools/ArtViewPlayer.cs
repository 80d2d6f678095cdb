using Engine.UI;

/// <summary>On the figure of the art preview: a swipe turns the camera, a pinch or the wheel zooms.</summary>
public sealed class ArtViewPlayer : Component
{
    const int noFinger = -1;
    const float turnAcrossScreen = 100, pinchOfWheel = 20;

    [Setting] public Animator? animator;

    ArtViewRoleController? roleController;
    Joystick? joystick;
    Gestures? gestures;
    float m_Screen_Reciprocal = 1;
    int currentJoystickFingerIndex = noFinger;
    bool isPinch;
    Vector2 lastPosition;

    public void On_SwipeStart(Gesture gesture)
    {
        if (!IsForJoystick(gesture)) lastPosition = gesture.Position;
    }

    public void On_Swipe(Gesture gesture)
    {
        if (isPinch || IsForJoystick(gesture)) return;
        TPCamera.instance.SetRotation((gesture.Position - lastPosition) * m_Screen_Reciprocal * turnAcrossScreen);
        lastPosition = gesture.Position;
    }

    public void On_SwipeEnd(Gesture gesture) => currentJoystickFingerIndex = noFinger;

    public void On_PinchIn(float delta) => On_PinchOut(-delta);

    public void On_PinchOut(float delta)
    {
        if (roleController is { isJoystickMove: true }) return;
        isPinch = true;
        TPCamera.instance.SetDistance(delta);
    }

    public void On_PinchEnd() => isPinch = false;

    protected override void OnStart()
    {
        (gestures, joystick, roleController) =
            (Node.FindComponent<Gestures>(), Node.FindComponent<Joystick>(), Node.Get<ArtViewRoleController>());
        m_Screen_Reciprocal = 1f / Runtime.Devices.Screen.Height;
        if (gestures == null) return;
        gestures.SwipeStart += On_SwipeStart;
        gestures.Swipe += On_Swipe;
        gestures.SwipeEnd += On_SwipeEnd;
        gestures.Pinch += (_, spread) => On_PinchOut(spread);
        gestures.PinchEnd += On_PinchEnd;
    }

    protected override void OnStep()
    {
        joystick?.Read();
        gestures?.Read();
        if (Input.Wheel != 0) TPCamera.instance.SetDistance(Input.Wheel * pinchOfWheel);
        roleController?.OnUpate(Clock.Delta);
    }

    bool IsForJoystick(Gesture gesture)
    {
        if (joystick?.Holds(gesture.Position) == true) currentJoystickFingerIndex = gesture.Finger;
        return gesture.Finger == currentJoystickFingerIndex;
    }
}
