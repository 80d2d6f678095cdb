/*
 * Checks how the offers' menu follows the activities the server runs: which entries appear, when
 * the button opens, what the pages say about the start of a day, and what happens when a run ends
 * or begins anew. The client's list of logics is compared with what the server has announced, and
 * days are skipped to reach the turns of the schedule. One test swaps the real logics for simple
 * ones to control what is pending.
 */
using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.Welfare;

namespace Tests.ClientRoom.Features.Activities;

public class OperationsTests
{
    const int exchange = 1099, store = 1100;

    static PreferenceManager Offers => PreferenceManager.Instance;

    sealed class Waiting(int id) : PreferenceLogicBase(EnumPreferenceLogicType.MysticalStore, id)
    {
        public override MenuPage Page => MenuPage.Of<GiftNodeLevel>();
        public override string GetName() => $"{Id}";
        public override bool HasPending() => Id == store;
        public override bool Refresh(EnumOperateType operateType, EnumPreferenceRefreshIdType refreshType, object[] param) => true;
    }

    [Fact]
    public void The_menu_and_the_button_follow_what_runs()
    {
        using var game = TestGame.InWorld(level: 30);
        // The server's announcement must have arrived first, or it could add logics again after
        // they are removed.
        game.Until(() => PreferenceModule.Instance.GetDataOperateInfo(store) is not null);
        foreach (var logic in Offers.GetLogicList()) Offers.RemoveLogic(logic.Id);
        Assert.False(SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.Preference));

        Offers.ReplaceLogic(new Waiting(store));
        Offers.ReplaceLogic(new Waiting(id: 77));       // which the server hasn't announced
        // 77 is in the list of logics but has no announcement, so the menu leaves it out.
        Assert.Equal([store], Offers.GetShowTypes());
        Assert.True(HasRedPoint(EnumSystemOpen.Preference));
        var window = game.Open<PreferenceUI>(EnumUIType.Panel_PreferenceUI);
        // Both changes happen with the window open: one adds an entry, the other replaces the
        // logic of the open page, which must stay chosen without doubling its entry.
        Offers.ReplaceLogic(new Waiting(exchange));
        Offers.ReplaceLogic(new Waiting(store));
        Assert.Equal((store, 2), (window.CurrentType, window.Node.GetAllBelow<GiftMeunItem>().Count()));

        // After six days the store's run is over and its entry goes, while the other stays.
        game.Skip(TimeSpan.FromDays(6));
        game.Until(() => !Offers.ContainLogic(store));
        Assert.Null(Children.Find(window.Node, $"tableMenu/{store}"));
        Assert.NotNull(Children.Find(window.Node, $"tableMenu/{exchange}"));
    }

    /// <summary>
    /// The server's day begins at midnight UTC. Eight hours east that is 08:00 on the same day;
    /// five hours west it is 19:00 on the day before, so Saturday turns into Friday. The half hour
    /// shows that zones aren't rounded to whole hours.
    /// </summary>
    [Theory]
    [InlineData(8, "08:00", "Saturday")]
    [InlineData(-5, "19:00", "Friday")]
    [InlineData(5.5, "05:30", "Saturday")]
    public void When_a_day_begins_is_told_by_the_players_own_clock(double hoursEast, string start, string firstDayOfWatering)
    {
        const int allowance = 1098;
        var zone = TimeZoneInfo.CreateCustomTimeZone("road", TimeSpan.FromHours(hoursEast), null, null);
        // The zone is set while the server is being prepared, before the player enters.
        using var game = TestGame.InWorld(server => ((TestTime)server.Settings.Time).Zone = zone, level: 30);
        Assert.Equal($"The next one is ready at {start}", game.OpenOffer<PreferenceNodeStyleA>(allowance).Says("labReset"));
        Assert.EndsWith($"Days begin at {start}.", game.OpenOffer<PreferenceNodeStyleF>(exchange).Says("head/desc"));
        Assert.EndsWith($"Days begin at {start}.", game.OpenOffer<PreferenceNodeStyleG>(store).Says("labRefreshDes"));
        var watering = game.Page(EnumSystemOpen.Welfare_WishingTree).Part("from2").Get<Label>()!;
        // The text must also fit on a single line.
        Assert.Equal(($"From {firstDayOfWatering}, {start}", 1), (watering.Text, watering.Block.LineCount));
    }

    [Fact]
    public void The_open_page_stays_when_several_activities_begin_anew_at_midnight()
    {
        const int growthRebate = 1103;
        using var game = TestGame.InWorld(level: 60);
        game.OpenOffer(growthRebate);
        // The run's number is read on the server, so the loop doesn't depend on what the client
        // has heard.
        int Run() => game.OnServer(me => game.Server.Features.Get<Operations>().Find(me.Realm, growthRebate)!.Number);
        // Goes one midnight at a time, with the window open, until the activity has begun its
        // second run.
        while (Run() == 1)
        {
            game.Skip(TimeSpan.FromDays(1));
            game.Pass(2);
        }
        var window = UIControlCenter.UIManager.GetUI<PreferenceUI>(EnumUIType.Panel_PreferenceUI)!;
        Assert.Equal(growthRebate, window.CurrentType);
        // The right entry isn't enough: its page must still be there and visible.
        Assert.True(window.Node.GetBelow<PreferenceFosterRebate>() is { Node.ActiveInTree: true });
    }

    [Fact]
    public void An_activity_pauses_and_comes_again_as_a_new_run()
    {
        using var game = TestGame.InWorld();
        // Null stands for the pause, when no run is found.
        int? Run() => game.OnServer(me => game.Server.Features.Get<Operations>().Find(me.Realm, store)?.Number);
        Assert.Equal(1, Run());
        // The store stops within six days and is back a day later under number 2, which tells the
        // new run from the old one.
        game.Skip(TimeSpan.FromDays(6));
        Assert.Null(Run());
        game.Skip(TimeSpan.FromDays(1));
        Assert.Equal(2, Run());
        // The client learns of the new run a little after the server, hence the wait.
        game.Until(() => PreferenceModule.Instance.GetDataOperateInfo(store)!.IsRunning());
    }
}
