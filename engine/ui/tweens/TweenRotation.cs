/*
 * Turns a node from its local rotation at the call of Begin to a given one.
 */
using System.Numerics;

namespace Engine.UI;

/// <summary>Turns its node within its parent, the short way.</summary>
public sealed class TweenRotation : Tween
{
    /// <summary>
    /// Only Begin sets these; played without it, the tween gives the node the identity rotation.
    /// </summary>
    Quaternion from = Quaternion.Identity, to = Quaternion.Identity;

    public static TweenRotation Begin(Node node, float duration, Quaternion to)
    {
        var tween = Prepare<TweenRotation>(node, duration);
        (tween.from, tween.to) = (node.LocalRotation, to);
        tween.PlayForward();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished) => Node.LocalRotation = Quaternion.Slerp(from, to, factor);
}
