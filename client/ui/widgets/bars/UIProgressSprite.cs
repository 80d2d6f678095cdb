using Engine.UI;

/// <summary>One layer of a bar: its sprite fills up to a value, at once or over time.</summary>
public sealed class UIProgressSprite : Component
{
    TweenFill? mTweenFill;

    /// <summary>None: the sprite of the same node.</summary>
    [Setting] public Sprite? mSprite;

    public float Value => Cache()?.FillAmount ?? 0;

    public void SetSpriteValue(float to, float duration, float delay = 0, Action? callback = null)
    {
        if (Cache() is not { } sprite) return;
        mTweenFill = TweenFill.Begin(sprite.Node, duration, to);
        mTweenFill.Delay = delay;
        if (callback is not null) mTweenFill.SetFinished(_ => callback());
    }

    /// <summary>Shows a value now, and stays there.</summary>
    public void ResetPlay(float val)
    {
        mTweenFill?.Stop();
        if (Cache() is { } sprite) sprite.FillAmount = val;
    }

    Sprite? Cache() => mSprite ??= Node.Get<Sprite>();
}
