/*
 * Lists the welfare and calendar windows to sample, some with a step that first brings the running
 * game into a telling state. Such a step gets the TestGame, changes server or client state, waits
 * where an answer takes time, and returns the window's arguments, an empty array for none.
 */
using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Welfare;

public sealed class CalendarScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.Panel_GiftUI, WithFirstGiftClaimed),
        new(EnumUIType.ActivityPanel, HalfwayThroughTheDay),
        new Sample(EnumUIType.ActivityPanel) { Name = "ActivityPanel-timed" }.After("timeTab"),
        new(EnumUIType.ActivityRemainPanel, WithAnAnnouncement),
        new(EnumUIType.ActivityWeekCalendarPanel),
        new(EnumUIType.ActivityPushPanel),
        new(EnumUIType.ActivityTipsPanel, _ => [PrototypeManager.Instance.GetPrototype<ActivityPrototype>(CalendarTests.ClearTheRoad)]),
    ];

    static object?[] WithFirstGiftClaimed(TestGame game)
    {
        // Claimed only if not granted yet; the wait below ends when the client knows of the grant.
        if (!GiftManager.IsGetLevelReward(1)) GiftModule.SendMsgCGGetLevelGiftMsg(1);
        game.Until(() => GiftManager.IsGetLevelReward(1));
        return [];
    }

    static object?[] HalfwayThroughTheDay(TestGame game)
    {
        game.OnServer(me => me.Did(new DidActivity(CalendarTests.ShadowHunt, Times: 10)));
        game.Until(() => ActivityManager.Instance.CurrentLiveness > 0);
        return [];
    }

    static object?[] WithAnAnnouncement(TestGame game)
    {
        // An hour ahead, so the activity is announced but has not begun.
        long start = TimeManager.Instance.GetCurrentTime() + TimeSpan.MillisecondsPerHour;
        ActivityManager.Instance.UpdateWillOpenState(new() { ActId = CalendarTests.ClearTheRoad, StartTime = start, EndTime = start + 1 });
        ActivityManager.TellOpenState();
        return [];
    }
}
