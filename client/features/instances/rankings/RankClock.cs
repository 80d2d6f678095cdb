using Engine.UI;

/// <summary>Shows in a label when a ranking is counted anew, and asks for it once when that time has passed.</summary>
public sealed class RankClock : Component
{
    const long unknown = -1;

    Func<long> nextRefresh = null!;
    Action? ask;
    long? shownSeconds;
    bool isSend;

    /// <summary>For the list of one type.</summary>
    public static void Begin(Label label, int type) =>
        Begin(label, () => RankModule.Instance.getNextRefreshTime(type), () => RankModule.Instance.GetRankListByType(type));

    /// <param name="nextRefresh">Server time; the label is empty while it is 0.</param>
    public static void Begin(Label label, Func<long> nextRefresh, Action? ask = null)
    {
        var clock = label.Node.Need<RankClock>();
        (clock.nextRefresh, clock.ask) = (nextRefresh, ask);
        clock.OnStep();
    }

    protected override void OnStep()
    {
        long next = nextRefresh(), left = next - TimeManager.Instance.GetCurrentTime();
        Show(next < 1 ? unknown : Math.Max(0, left) / TimeSpan.MillisecondsPerSecond);
        bool isDue = next > 0 && left < 0, asks = isDue && !isSend;
        isSend = isDue;
        if (asks) ask?.Invoke();
    }

    void Show(long seconds)
    {
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        Node.Get<Label>()!.Text =
            seconds == unknown ? "" : Lang.Rank_NextRefresh.With(Utilities.GetTimeString2(seconds));
    }
}
