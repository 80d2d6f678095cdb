namespace Engine.UI;

/// <summary>Fades its node and all below it.</summary>
public sealed class TweenAlpha : Tween
{
    [Setting] public float From { get; set; } = 1;
    [Setting] public float To { get; set; } = 1;

    /// <summary>The alpha of the node's panel or widget; a node without either gets a container.</summary>
    public float Value { get => Visual.Alpha; set => Visual.Alpha = value; }

    Visual Visual => Node.Get<Visual>() ?? Node.Add<Widget>();

    public static TweenAlpha Begin(Node node, float duration, float to)
    {
        var tween = Prepare<TweenAlpha>(node, duration);
        (tween.From, tween.To) = (tween.Value, to);
        tween.PlayForward();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished) => Value = From + (To - From) * factor;
}
