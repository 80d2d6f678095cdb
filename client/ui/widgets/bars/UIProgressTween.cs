/// <summary>A bar of two layers. A loss shows at once, and what was lost fades behind it; a gain grows in front.</summary>
public sealed class UIProgressTween : Component
{
    float mValue;

    [Setting] public UIProgressSprite? spriteFG;
    [Setting] public UIProgressSprite? spriteBG;

    /// <summary>Seconds that the slower layer takes.</summary>
    [Setting] public float duration = .15f;

    /// <param name="isPlay">Moves there instead of jumping.</param>
    public void SetSpriteValue(float to, bool isPlay)
    {
        if (!isPlay)
        {
            ResetPlay(to);
            return;
        }
        var (slow, fast) = to > mValue ? (spriteFG, spriteBG) : (spriteBG, spriteFG);
        fast?.ResetPlay(to);
        slow?.ResetPlay(slow.Value);
        slow?.SetSpriteValue(to, duration);
        mValue = to;
    }

    public void ResetPlay(float val)
    {
        spriteFG?.ResetPlay(val);
        spriteBG?.ResetPlay(val);
        mValue = val;
    }
}
