using Engine.UI;

/// <summary>Lets the pointer turn a figure: dragging beside the interface turns it about its upright axis.</summary>
public sealed class CharacterRotate : Component
{
    /// <summary>Degrees for a pixel.</summary>
    const float turn = -.5f;

    Vector2? last;

    /// <summary>None: the component's own node.</summary>
    public Node? target { get; set; }

    public float speed { get; set; } = 1;
    public bool canRotate { get; set; } = true;

    protected override void OnStep()
    {
        if (!Input.Primary || !canRotate) last = null;
        else if (Input.PrimaryPressed && Pointers.NodeAt(Input.Pointer) is null) last = Input.Pointer;
        if (last is not { } before || Input.Pointer.X == before.X) return;
        var turned = target ?? Node;
        turned.LocalRotation = Rotations.FromAngles(new(0, (Input.Pointer.X - before.X) * turn * speed, 0)) * turned.LocalRotation;
        last = Input.Pointer;
    }
}
