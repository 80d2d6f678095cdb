/*
 * Checks how MessageController delivers notifications and what a Notification carries. Screens
 * subscribe a member function to one shared bus and write their names into one list; a screen may
 * close another while it is being notified, which shows whether a sending in progress is
 * disturbed.
 */
using GameLog;

namespace Tests.ClientRoom;

public class NotificationTests
{
    readonly MessageController bus = new();
    readonly List<string> heard = [];

    sealed class Screen(MessageController bus, List<string> heard, string name, Screen? drops = null)
    {
        public void Open() => bus.AddNotification("x", Hear);
        /// <summary>
        /// Naming Hear again makes a new delegate; it matches the subscribed one because delegates
        /// with the same target and method are equal.
        /// </summary>
        public void Close() => bus.RemoveNotification("x", Hear);
        void Hear(Notification notify)
        {
            heard.Add(name);
            drops?.Close();
        }
    }

    [Fact]
    public void Whoever_is_subscribed_when_it_is_sent_hears_it_and_a_member_function_unsubscribes_itself()
    {
        var second = new Screen(bus, heard, "b");
        var first = new Screen(bus, heard, "a", drops: second);
        first.Open();
        second.Open();
        bus.SendNotification("x");
        bus.SendNotification("x");
        first.Close();
        // The first sending reaches "b" although "a" has just closed it; the second reaches "a"
        // alone.
        Assert.Equal(["a", "b", "a"], heard);
        Assert.False(bus.HasNotificationHandler("x"));
    }

    [Fact]
    public void A_notification_carries_parameters_and_named_values_and_a_copy_has_its_own()
    {
        var sent = new Notification("x", null, null, [7, LogType.Warn, "text"]);
        Assert.Equal((7, LogType.Warn, "text", 3),
            (sent.GetParam<int>(0), sent.GetParam<LogType>(1), sent.GetParam<string>(2), sent.ParamLength));
        Assert.Null(sent.GetParam<string>(3));
        // Past the end, a reference type reads as null, but an int has no such value and throws.
        Assert.ThrowsAny<Exception>(() => sent.GetParam<int>(3));
        sent["key"] = 1;
        var copy = new Notification(sent) { ["key"] = 2 };
        Assert.Equal((1, 2, 7), (sent["key"], copy["key"], copy.GetParam<int>(0)));
        Assert.Empty(new Notification("x", null, null));
    }
}
