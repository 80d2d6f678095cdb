/// <summary>Turns its node about the node's own axes, steadily.</summary>
public abstract class Spinner : Component
{
    protected abstract Vector3 DegreesASecond { get; }

    protected override void OnStep() =>
        Node.LocalRotation = Quaternion.Normalize(Node.LocalRotation * Rotations.FromAngles(DegreesASecond * Clock.Delta));
}

/// <summary>Turns about an axis at a rate.</summary>
public sealed class Rotate : Spinner
{
    [Setting] public Vector3 axis;
    [Setting] public float rate;

    protected override Vector3 DegreesASecond => axis * rate;
}

/// <summary>Turns about each axis at its own speed.</summary>
public sealed class SelfRotate : Spinner
{
    [Setting] public Vector3 rotateSpeed;

    protected override Vector3 DegreesASecond => rotateSpeed;
}
