using Engine.UI;

namespace Karvell.Common;

public sealed partial class JoystickInput
{
    /// <summary>Units of camera input for a swipe across the whole window, however many frames it takes.</summary>
    const float SwipeAcross = 2500f / 60;
    const int NoFinger = -1;

    int currentJoystickFingerIndex = NoFinger, swipingFinger = NoFinger;
    bool isPinch;
    Vector2 lastPosition;

    /// <summary>Since the last touch began.</summary>
    public bool Swiped { get; private set; }
    public bool Pinched { get; private set; }

    /// <summary>While a voice message is recorded, a swipe upwards calls this.</summary>
    public bool ChatAudioActive { get; set; }
    public Action? ChatAudioCallback { get; set; }

    /// <summary>What a move of the pointer by so many pixels is to the camera.</summary>
    public static Vector2 CameraInput(Vector2 pixels) =>
        pixels / Vector2.Max(new(Runtime.Devices.Screen.Width, Runtime.Devices.Screen.Height), Vector2.One) * SwipeAcross;

    static bool OverInterface(Vector2 position) => Pointers.NodeAt(position) is not null;

    void OnPinch(Vector2 middle, float spread)
    {
        if (!isActive || isMoving || OverInterface(middle)) return;
        for (int i = 0; i < Input.Touches.Count; i++)
            if (OverInterface(Input.Touches[i].Position)) return;
        isPinch = Pinched = true;
        TPCamera.instance.SetDistance(spread);
    }

    void OnSwipeStart(Gesture swipe)
    {
        if (!isActive || isPinch || IsForJoystick(swipe) || OverInterface(swipe.Position)) return;
        (Swiped, swipingFinger, lastPosition) = (true, swipe.Finger, swipe.Position);
    }

    void OnSwipe(Gesture swipe)
    {
        if (ChatAudioActive && swipe.Upwards) ChatAudioCallback?.Invoke();
        if (swipe.Finger != swipingFinger) return;
        var moved = swipe.Position - lastPosition;
        lastPosition = swipe.Position;
        if (!isActive || isPinch || Pinched || IsForJoystick(swipe) || OverInterface(swipe.Position)) return;
        if (moved != Vector2.Zero) TPCamera.instance.SetRotation(CameraInput(moved));
    }

    void OnSwipeEnd(Gesture swipe)
    {
        if (swipe.Finger == currentJoystickFingerIndex) currentJoystickFingerIndex = NoFinger;
        if (swipe.Finger == swipingFinger) swipingFinger = NoFinger;
    }

    /// <summary>A finger that comes into the joystick's area stays the joystick's until it is lifted.</summary>
    bool IsForJoystick(Gesture swipe)
    {
        if (IsInJoystickRange(swipe.Position)) currentJoystickFingerIndex = swipe.Finger;
        return swipe.Finger == currentJoystickFingerIndex || isMoving && Input.Touches.Count == 1;
    }
}
