using Engine.UI;

/// <summary>A short text that rises, stays for a moment and fades.</summary>
public sealed class MessageTips : Component
{
    const int margins = 220;
    const float rise = 12, riseSeconds = .16f, staySeconds = 1.6f, fadeSeconds = .3f;

    [Child("Text")] readonly Label label_Text = null!;
    [Child("Strip")] readonly Widget strip = null!;

    /// <summary>The strip behind the text fades out on both sides of it.</summary>
    public void SetText(string text)
    {
        label_Text.Text = text;
        strip.Width = Math.Max(strip.Width, label_Text.Width + margins);
    }

    protected override void OnStart()
    {
        Screens.Set2Top(Node);
        var place = Node.LocalPosition;
        TweenPosition.Begin(Node, riseSeconds, place).From = Node.LocalPosition = place with { Y = place.Y - rise };
        var fade = TweenAlpha.Begin(Node, fadeSeconds, 0);
        (fade.Delay, fade.Curve) = (staySeconds, Curve.Out);
        fade.SetFinished(ShowFinished);
    }

    void ShowFinished(Tween tween) => Node.Destroy();
}
