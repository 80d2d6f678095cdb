using System.Numerics;

namespace Engine;

/// <summary>Lets a camera sway a little around what it looks at, as if somebody held it.</summary>
public sealed class CameraDrift : Component
{
    Vector3 from;

    [Setting] public Vector3 Target { get; set; }

    /// <summary>Degrees to either side.</summary>
    [Setting] public float Sway { get; set; } = 5;

    protected override void OnStart() => from = Node.Position - Target;

    protected override void OnLateStep()
    {
        float time = (float)Clock.Time;
        var turn = Matrix4x4.CreateRotationY(MathF.Sin(time * .13f) * Sway * MathF.PI / 180);
        Node.Position = Target + Vector3.Transform(from, turn) * (1 + .03f * MathF.Sin(time * .19f))
            + new Vector3(0, .08f * MathF.Sin(time * .23f), 0);
        Node.Forward = Target - Node.Position;
    }
}
