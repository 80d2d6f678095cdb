using System.Numerics;

namespace Engine.UI;

/// <summary>A knob that a finger pushes off the middle of its node. The node needs a <see cref="HitBox"/>.</summary>
public sealed class Joystick : Component
{
    const int NoFinger = -1;

    int finger = NoFinger;
    bool moving;

    [Setting] public Widget? Knob { get; set; }

    /// <summary>Units that the knob can go, and the part of that in which it doesn't count.</summary>
    [Setting] public float Reach { get; set; } = 56;
    [Setting] public float DeadZone { get; set; } = .15f;

    public event Action? MoveStart, MoveEnd;

    /// <summary>In every frame in which it is pushed: the direction, at most 1 long.</summary>
    public event Action<Vector2>? Move;

    /// <summary>Of the area and the knob.</summary>
    public float Alpha
    {
        set
        {
            Node.Get<Widget>()?.Alpha = value;
            Knob?.Alpha = value;
        }
    }

    /// <summary>Whether a touch at this place in pixels would be the joystick's.</summary>
    public bool Holds(Vector2 pixels) => Running && ReferenceEquals(Pointers.NodeAt(pixels), Node);

    /// <summary>Its owner calls this once a frame, before anything moves.</summary>
    public void Read()
    {
        if (!Running || !Pointers.Holds(Node) || Holder() is not { } touch)
        {
            LetGo();
            return;
        }
        finger = touch.Finger;
        var offset = Node.ToLocal(UIRoot.Current!.FromPixels(touch.Position));
        var axis = new Vector2(offset.X, offset.Y) / Reach;
        if (axis.Length() > 1) axis = Vector2.Normalize(axis);
        Knob?.Node.LocalPosition = new(axis * Reach, 0);
        SetMoving(axis.Length() > DeadZone);
        if (moving) Move?.Invoke(axis);
    }

    protected override void OnDisabled() => LetGo();

    Touch? Holder()
    {
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            var touch = Input.Touches[i];
            if (finger == NoFinger ? Pointers.Holds(Node, touch.Finger) : touch.Finger == finger) return touch;
        }
        return null;
    }

    void LetGo()
    {
        if (finger == NoFinger) return;
        finger = NoFinger;
        Knob?.Node.LocalPosition = Vector3.Zero;
        SetMoving(false);
    }

    void SetMoving(bool now)
    {
        if (moving == now) return;
        moving = now;
        (now ? MoveStart : MoveEnd)?.Invoke();
    }
}
