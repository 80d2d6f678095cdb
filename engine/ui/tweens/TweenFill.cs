/*
 * Moves a sprite's fill from what it is when Begin is called, so a bar that is sent elsewhere
 * midway goes on without a jump.
 */
namespace Engine.UI;

/// <summary>Fills its node's sprite, as bars and cool-downs do.</summary>
public sealed class TweenFill : Tween
{
    [Setting] public float From { get; set; }
    [Setting] public float To { get; set; } = 1;

    public static TweenFill Begin(Node node, float duration, float to)
    {
        var tween = Prepare<TweenFill>(node, duration);
        (tween.From, tween.To) = (node.Get<Sprite>()?.FillAmount ?? 0, to);
        tween.PlayForward();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished)
    {
        // The factor isn't clamped here: a curve that leads beyond 1 goes past To.
        if (Node.Get<Sprite>() is { } sprite) sprite.FillAmount = From + (To - From) * factor;
    }
}
