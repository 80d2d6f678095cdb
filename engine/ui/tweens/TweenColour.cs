/*
 * Fades a widget from the colour it has when Begin is called to a given one; the base class steps
 * the time and hands OnUpdate the curve's factor.
 */
namespace Engine.UI;

/// <summary>Tints its node's widget.</summary>
public sealed class TweenColour : Tween
{
    [Setting] public Colour From { get; set; } = Colour.White;
    [Setting] public Colour To { get; set; } = Colour.White;

    public static TweenColour Begin(Node node, float duration, Colour to)
    {
        var tween = Prepare<TweenColour>(node, duration);
        (tween.From, tween.To) = (node.Get<Widget>()?.Colour ?? Colour.White, to);
        tween.PlayForward();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished)
    {
        // Without a widget nothing is tinted, but the tween still runs and completes.
        if (Node.Get<Widget>() is { } widget) widget.Colour = Colour.Lerp(From, To, factor);
    }
}
