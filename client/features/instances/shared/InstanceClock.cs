/*
 * Shows or hides the time and the exit button independently, while the time's background follows
 * the time. Each public method changes one of the two and passes the other's present state on to
 * the private Show, so the nodes themselves hold the state.
 */
using Engine.UI;

/// <summary>The time that is left in an instance, beside the way out: the part "instanceClock".</summary>
public sealed class InstanceClock : Component
{
    [Child("time")] readonly Label lblTime = null!;
    [Child("exit")] readonly Button btnExit = null!;
    [Child("timebg")] readonly Sprite spBg = null!;

    public void OnExit(Action clicked) => btnExit.OnClick(clicked);

    public void ShowExit(bool show) => Show(lblTime.Node.Active, show);

    /// <param name="ended">Called once, when it shows "00:00".</param>
    public void Run(long millisecondsLeft, Action? ended = null, Func<long, string>? write = null)
    {
        Show(time: true, btnExit.Node.Active);
        // Countdown takes the moment of the end, not a span, so the remaining milliseconds are
        // added to the present time stamp.
        Countdown.Begin(lblTime, TimeManager.GetTimeStamp() + millisecondsLeft, write ?? Write, ended);
    }

    public void HideTime()
    {
        // Stopped as well as hidden, or the countdown would go on behind the hidden label.
        Countdown.Stop(lblTime);
        Show(time: false, btnExit.Node.Active);
    }

    public void Hide()
    {
        HideTime();
        ShowExit(false);
    }

    /// <summary>
    /// Integer division drops the part of a second: 59,999 ms is written as 59 seconds.
    /// </summary>
    static string Write(long milliseconds) => Utilities.GetTimeString2(milliseconds / TimeSpan.MillisecondsPerSecond);

    void Show(bool time, bool exit) => (lblTime.Node.Active, btnExit.Node.Active, spBg.Node.Active) = (time, exit, time);
}
