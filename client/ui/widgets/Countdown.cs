using Engine.UI;

/// <summary>Shows in a label the time that is left until a moment of the server's clock.</summary>
public sealed class Countdown : Component
{
    const long Second = 1000, Stopped = -1;

    long end = Stopped, shownSeconds;
    Func<long, string> write = Utilities.GetTimeColddownString;
    Action? ended;

    /// <summary>Takes the place of the count that the label had before.</summary>
    /// <param name="endTime">Milliseconds since 1970.</param>
    /// <param name="write">Makes the text of the milliseconds that are left; else it is "01:02:03", with days in front.</param>
    /// <param name="ended">Called once, in a later frame, when the time is up and the label is shown.</param>
    public static void Begin(Label label, long endTime, Func<long, string>? write = null, Action? ended = null)
    {
        var count = label.Node.Need<Countdown>();
        (count.end, count.write, count.ended) = (Math.Max(endTime, 0), write ?? Utilities.GetTimeColddownString, ended);
        count.Show(count.SecondsLeft);
    }

    /// <summary>Leaves the label to whoever has another text for it.</summary>
    public static void Stop(Label label) => label.Node.Get<Countdown>()?.end = Stopped;

    long SecondsLeft => Math.Max(0, (end - TimeManager.GetTimeStamp() + Second - 1) / Second);

    protected override void OnStep()
    {
        if (end == Stopped) return;
        long left = SecondsLeft;
        if (left != shownSeconds) Show(left);
        if (left > 0) return;
        end = Stopped;
        ended?.Invoke();
    }

    void Show(long seconds)
    {
        shownSeconds = seconds;
        Node.Get<Label>()!.Text = write(seconds * Second);
    }
}
