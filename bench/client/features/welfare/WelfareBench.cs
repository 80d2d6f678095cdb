/*
 * Measures the welfare window and, through the separate entry Events, the raffle and the offers'
 * window. Run times the pages one after another and then prints what the forty-day test counts.
 * Both entries start with the warm-up and use Measure, which gives a single time for an opening
 * and a mean for the repeated one-second notification.
 */
using System.Diagnostics;
using Tests;
using Tests.ClientRoom.Features.Welfare;
using Tests.ServerRoom.Features.Welfare;

namespace Bench;

/// <summary>How long each page of the welfare window takes the first time, what a second costs, and what forty days give.</summary>
static class WelfareBench
{
    const int seconds = 10_000, framesToShow = 3;

    public static void Run()
    {
        WarmUp.Begin().Wait();      // as the game does while the player logs in
        Pages();
        foreach (var (answer, count) in FortyDaysTests.Live()) Console.WriteLine($"| forty days: {answer} | {count} granted |");
    }

    public static void Events()
    {
        WarmUp.Begin().Wait();
        using var game = TestGame.InWorld(level: 60, residents: true);
        Measure("the raffle opens", () => game.Open<PreferenceLootingUI>(EnumUIType.PreferenceLootingUI));
        // Sends the notification directly, so 10,000 seconds' worth of work is done without
        // waiting for the clock.
        Measure("a second of it", () => MessageController.Instance.SendNotification(NotificationNames.GAMETIMECOUNT_ONESECOND), seconds);
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.PreferenceLootingUI);
        var offers = game.Open<PreferenceUI>(EnumUIType.Panel_PreferenceUI);
        game.Pass(1);
        // Tabs are clicked by the path built from their id, so the window must be open and settled
        // first.
        foreach (int id in (int[])[PreferenceModule.PropExchange, PreferenceModule.MysticalStore])
        {
            Measure($"{PreferenceManager.Instance.GetTypeName(id)} opens", () =>
            {
                game.Click(offers, $"tableMenu/{id}/btnNode");
                game.Frames(framesToShow);
            });
        }
    }

    static void Pages()
    {
        using var game = TestGame.InWorld(level: 60);
        GiftUI window = null!;
        // Measure calls the work before it returns, so the window is set by the time the loop
        // clicks in it.
        Measure("the window opens", () => window = game.Open<GiftUI>(EnumUIType.Panel_GiftUI));
        game.Pass(1);
        // Skips the first tab and clicks each of the others once, so what loading a page does on
        // first sight is in its time.
        foreach (var tab in GiftManager.GetShowTypes().Skip(1))
        {
            Measure($"{tab} opens", () =>
            {
                game.Click(window, $"tableMenu/{(int)tab}/btnNode");
                game.Frames(framesToShow);
            });
        }
        // Brings up the page with the clock first, so that the notifications below have it to
        // update.
        game.OpenGifts(EnumSystemOpen.Welfare_Online);
        Measure("a second, with the clock shown",
            () => MessageController.Instance.SendNotification(NotificationNames.GAMETIMECOUNT_ONESECOND), seconds);
    }

    /// <summary>
    /// Has no warm-up call of its own: with times left at 1 the line shows the very first run.
    /// </summary>
    static void Measure(string what, Action work, int times = 1)
    {
        long begin = Stopwatch.GetTimestamp();
        for (int i = 0; i < times; i++) work();
        Console.WriteLine($"| {what} | {Stopwatch.GetElapsedTime(begin).TotalMilliseconds / times:0.000} ms |");
    }
}
