using Engine.UI;

/// <summary>Lets a column of tabs slide in, one after the other, and says when the last has arrived.</summary>
public sealed class UITabsAnimation : Component
{
    /// <summary>The notification's name; its content is the node.</summary>
    public const string Ended = "UITabsAnimationEnd";

    [Setting] public Node[] tabs = [];

    /// <summary>Where they come from and go to, sideways.</summary>
    [Setting] public float from;
    [Setting] public float to;

    [Setting] public Curve animationCurve = Curve.In;

    /// <summary>Seconds: before the first, between two, and that each takes.</summary>
    [Setting] public float begin = .5f;
    [Setting] public float delay = .08f;
    [Setting] public float duration = .2f;

    protected override void OnStart()
    {
        float wait = 0;
        if (tabs.Length > 0)
        {
            float firstItemY = tabs[0].LocalPosition.Y;
            float spacingY = tabs.Length < 2 ? 0 : Node.Get<Grid>() is { } grid ? -grid.CellHeight : tabs[1].LocalPosition.Y - firstItemY;
            int place = 0;
            foreach (var tab in tabs)
            {
                if (!tab.Active) continue;
                wait = begin + delay * place;
                SlideIn(tab, firstItemY + spacingY * place++, wait);
            }
        }
        After(wait + duration, AnimationEnd);
    }

    void SlideIn(Node tab, float y, float wait)
    {
        tab.LocalPosition = new(from, y, tab.LocalPosition.Z);
        var sliding = TweenPosition.Begin(tab, duration, tab.LocalPosition with { X = to });
        (sliding.Delay, sliding.Curve) = (wait, animationCurve);
    }

    void AnimationEnd() => MessageController.Instance.SendNotification(Ended, this, Node);
}
