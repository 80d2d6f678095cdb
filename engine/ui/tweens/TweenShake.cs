using System.Numerics;

namespace Engine.UI;

/// <summary>Shakes its node about its parent's origin, ever less, and leaves it there.</summary>
public sealed class TweenShake : Tween
{
    /// <summary>Radians a second on each axis: unlike, so that the path doesn't repeat.</summary>
    static readonly Vector3 speeds = new(67, 83, 53);

    [Setting] public Vector3 Amount { get; set; }

    public static TweenShake Begin(Node node, float duration, Vector3 amount)
    {
        var tween = Prepare<TweenShake>(node, duration);
        tween.Amount = amount;
        tween.PlayForward();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished) =>
        Node.LocalPosition = Amount * Vector3.Cos(speeds * (factor * Duration)) * (1 - factor);
}
