/*
 * Begin divides the path's length by the speed to get the duration, so that with a linear curve
 * the factor is the share of the distance covered; OnUpdate finds the stretch that this distance
 * ends in.
 */
using System.Numerics;

namespace Engine.UI;

/// <summary>Moves its node through points of the world at a steady speed, in game time.</summary>
public sealed class TweenPath : Tween
{
    Vector3[] points = [];
    float length;
    bool facesAhead;

    /// <param name="speed">Metres a second.</param>
    /// <param name="way">Where it goes from where it stands.</param>
    public static TweenPath Begin(Node node, float speed, ReadOnlySpan<Vector3> way, Action? arrived = null, bool facesAhead = false)
    {
        Vector3[] points = [node.Position, .. way];
        float length = 0;
        for (int i = 1; i < points.Length; i++) length += Vector3.Distance(points[i - 1], points[i]);
        var tween = Prepare<TweenPath>(node, length / speed);
        tween.points = points;
        tween.length = length;
        tween.facesAhead = facesAhead;
        tween.FollowsGameTime = true;
        // After Prepare, which clears the listeners, and before PlayForward, which completes a
        // path of no length at once.
        if (arrived is not null) tween.SetFinished(_ => arrived());
        tween.PlayForward();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished)
    {
        float left = factor * length;
        for (int i = 1; i < points.Length; i++)
        {
            var step = points[i] - points[i - 1];
            float stepLength = step.Length();
            // With stretches of 3 and 4, factor .5 gives 3.5: .5 is left after the first, an
            // eighth of the second. At 0 or more, a stretch without length is passed over, not
            // divided by.
            if (left < stepLength)
            {
                Node.Position = points[i - 1] + step * (left / stepLength);
                if (facesAhead) Node.Forward = step;
                return;
            }
            left -= stepLength;
        }
        if (points.Length > 0) Node.Position = points[^1];
    }
}
