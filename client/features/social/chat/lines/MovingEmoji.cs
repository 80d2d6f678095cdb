/*
 * Play collects frames named prefix1, prefix2 and so on until a name has no image, and OnStep
 * picks one by the clock.
 */
using Engine.UI;

/// <summary>Goes round the frames of an emoji, all emoji in step.</summary>
public sealed class MovingEmoji : Component
{
    const int framesASecond = 5;

    readonly List<string> frames = [];
    Sprite sprite = null!;

    public static void Play(Sprite sprite, string prefix)
    {
        // The search below overwrites the name, so it is put back afterwards.
        string still = sprite.SpriteName;
        var emoji = sprite.Node.Add<MovingEmoji>();
        emoji.sprite = sprite;
        while (true)
        {
            sprite.SpriteName = $"{prefix}{emoji.frames.Count + 1}";
            if (sprite.Image is null) break;
            emoji.frames.Add(sprite.SpriteName);
        }
        sprite.SpriteName = still;
    }

    protected override void OnStep()
    {
        // With 4 frames at 1.3 seconds, 6.5 % 4 = 2.5 picks index 2.
        if (frames.Count > 0) sprite.SpriteName = frames[(int)(Clock.RealTime * framesASecond % frames.Count)];
    }
}
