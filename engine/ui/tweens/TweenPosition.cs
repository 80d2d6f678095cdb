/*
 * Moves a node in a straight line from its local position at the call of Begin; playing back
 * returns it there.
 */
using System.Numerics;

namespace Engine.UI;

/// <summary>Moves its node within its parent.</summary>
public sealed class TweenPosition : Tween
{
    [Setting] public Vector3 From { get; set; }
    [Setting] public Vector3 To { get; set; }

    public static TweenPosition Begin(Node node, float duration, Vector3 to)
    {
        var tween = Prepare<TweenPosition>(node, duration);
        (tween.From, tween.To) = (node.LocalPosition, to);
        tween.PlayForward();
        return tween;
    }

    /// <summary>
    /// Lerp doesn't clamp, so a curve beyond 0 and 1 overshoots both ends.
    /// </summary>
    protected override void OnUpdate(float factor, bool isFinished) => Node.LocalPosition = Vector3.Lerp(From, To, factor);
}
