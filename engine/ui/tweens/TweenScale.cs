/*
 * Scales a node from its local scale at the call of Begin to a given one, on each axis by itself.
 */
using System.Numerics;

namespace Engine.UI;

/// <summary>Grows or shrinks its node.</summary>
public sealed class TweenScale : Tween
{
    [Setting] public Vector3 From { get; set; } = Vector3.One;
    [Setting] public Vector3 To { get; set; } = Vector3.One;

    public static TweenScale Begin(Node node, float duration, Vector3 to)
    {
        // Prepare stops a running tween but leaves the node's scale, which becomes From.
        var tween = Prepare<TweenScale>(node, duration);
        (tween.From, tween.To) = (node.LocalScale, to);
        tween.PlayForward();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished) => Node.LocalScale = Vector3.Lerp(From, To, factor);
}
