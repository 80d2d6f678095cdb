namespace Engine.UI;

/// <summary>A click plays the tweens of another node, the next click plays them back.</summary>
public sealed class PlayTween : Component, IPointerTarget
{
    bool forward;

    /// <summary>None: the own node.</summary>
    [Setting] public Node? Target { get; set; }

    public void OnClick() => Play(!forward);

    public void Play(bool isForward)
    {
        forward = isForward;
        var target = Target ?? Node;
        target.Active = true;
        foreach (var tween in target.GetAll<Tween>().ToArray())
        {
            tween.Enabled = true;
            if (isForward) tween.PlayForward(); else tween.PlayBackward();
        }
    }
}
