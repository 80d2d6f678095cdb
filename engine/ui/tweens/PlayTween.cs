namespace Engine.UI;

/// <summary>A click plays the tweens of its node and of another, the next click plays them back.</summary>
public sealed class PlayTween : Component, IPointerTarget
{
    bool forward;

    [Setting] public Node? Target { get; set; }

    public void OnClick() => Play(!forward);

    public void Play(bool isForward)
    {
        forward = isForward;
        Target?.Active = true;
        foreach (var tween in Node.GetAll<Tween>().Concat(Target?.GetAll<Tween>() ?? []).ToArray())
        {
            tween.Enabled = true;
            if (isForward) tween.PlayForward(); else tween.PlayBackward();
        }
    }
}
