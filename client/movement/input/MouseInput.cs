using Engine.UI;

namespace Karvell.Common;

/// <summary>The right button turns the camera and the wheel zooms. The left button is a finger, and goes through the gestures.</summary>
public sealed class MouseInput
{
    public delegate void MouseButtonUp();

    /// <summary>Units of zoom for a notch of the wheel, and how quickly they are handed on: the view glides instead of jumping.</summary>
    const float Notch = 20, ZoomRate = 16;

    float zoomLeft;
    /// <summary>The press began over the world.</summary>
    bool turning;

    public MouseButtonUp? OnMouseButtonUp { get; set; }
    public bool active { get; set; } = true;
    public bool Swiped { get; private set; }

    public void TouchStart() => Swiped = false;

    public void OnUpdate()
    {
        if (!active) return;
        bool used = Input.Secondary || Input.SecondaryReleased || Input.PrimaryReleased || Input.Wheel != 0;
        bool overWorld = used && Pointers.NodeAt(Input.Pointer) is null;       // the joystick is part of the interface
        if (overWorld && (Input.PrimaryReleased || Input.SecondaryReleased)) OnMouseButtonUp?.Invoke();
        if (overWorld) CameraInput();
        turning = Input.SecondaryPressed ? overWorld : turning && Input.Secondary;
        Zoom(overWorld ? Input.Wheel : 0);
    }

    void CameraInput()
    {
        if (!turning || !Input.Secondary || Input.PointerMove == Vector2.Zero) return;
        Swiped = true;
        TPCamera.instance.SetRotation(JoystickInput.CameraInput(Input.PointerMove));
    }

    void Zoom(float notches)
    {
        const float nothing = .01f;
        zoomLeft += notches * Notch;
        if (Math.Abs(zoomLeft) < nothing) return;
        float now = zoomLeft * (1 - MathF.Exp(-ZoomRate * Clock.RealDelta));
        zoomLeft -= now;
        TPCamera.instance.SetDistance(now);
    }
}
