/*
 * Checks when the journey's tasks and the wishing tree can be used, and that each pays once. A
 * test moves the shared clock with Skip or SkipTo, acts through the page or by a direct message,
 * then waits until the client's modules show the server's answer. Direct messages stand for
 * requests that the page would not offer, such as tomorrow's task or a second harvest. Journey and
 * Tree read the current module instances anew at each use, so they still hold after a logout.
 */
using com.quarn.common.message;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.Activities;
using static EnumSystemOpen;

namespace Tests.ClientRoom.Features.Welfare;

/// <summary>The journey and the wishing tree.</summary>
public class FirstDaysTests
{
    /// <summary>
    /// These are ids of tasks, as IsClaimed and the reward message take them, and not levels.
    /// </summary>
    const int levelTen = 11, levelSixteen = 21;

    static GiftJourneyModule Journey => GiftJourneyModule.Instance;

    static WishTreeData Tree => GiftNodeWishingTreeModule.Instance.WishData;

    static bool IsClaimed(int task) => Journey.IsReceivedID(Enum_Journey_Type.LevelUp, task);

    /// <summary>
    /// Puts two currencies and the number of items in the bag into one string, so that a single
    /// comparison shows whether anything at all was gained.
    /// </summary>
    static string Wealth(TestGame game) =>
        $"{game.Owned(Stat.Coin)} {game.Owned(Stat.LockYuanBao)} {game.Me.Kept<Bag>().Stacks.Sum(stack => stack.Count)}";

    /// <summary>
    /// Goes forward a day at a time and keeps the time of day. From Monday to Saturday that is five
    /// skips; if it is already the wanted day, no day passes, so it cannot be used to skip a whole
    /// week.
    /// </summary>
    internal static void SkipTo(TestGame game, DayOfWeek day)
    {
        while (TimeManager.Instance.currenTime.DayOfWeek != day) game.Skip(TimeSpan.FromDays(1));
        game.Pass(1);
    }

    [Fact]
    public void He_claims_a_task_today_and_tomorrows_only_tomorrow()
    {
        using var game = TestGame.InWorld(level: 30);
        var page = game.Page(Welfare_Journey);
        game.Click(page, "table/0/sprBg/btnGetReward");
        game.Until(() => IsClaimed(levelTen));
        Assert.True(page.Part("table/0/sprBg/sprFinish").Active);

        game.Click(page, "days/1");
        // The second day, index 1, can be looked at today, but a direct request for its task must
        // be refused.
        GiftJourneyModule.SendMsgCGGetJourneyReward(levelSixteen);
        game.Pass(.5);
        Assert.Equal((1, false, false), (((GiftNodeJourney)page).CurSellentDay, IsClaimed(levelSixteen), Journey.CheckRed()));

        game.Skip(TimeSpan.FromDays(1));
        game.Until(() => HasRedPoint(Welfare_Journey));
        game.Click(page, "days/1");
        game.Click(page, "table/0/sprBg/btnGetReward");
        game.Until(() => IsClaimed(levelSixteen));

        game.LeaveAndReturn();
        game.Until(() => IsClaimed(levelTen) && IsClaimed(levelSixteen));
        // News that the journey is open can come again in the middle of it and must not wipe what
        // he has claimed.
        Journey.RefreshInfo(new OperateInfo { Sid = 909, Status = PreferneceEx.Open, CliendEndTime = long.MaxValue });
        Assert.True(IsClaimed(levelTen));
    }

    /// <summary>
    /// One zone east and one west of UTC show that the day follows the server's zone.
    /// </summary>
    [Theory]
    [InlineData(8)]
    [InlineData(-5)]
    public void The_journeys_days_turn_at_the_servers_midnight(int hoursEast)
    {
        var zone = TimeZoneInfo.CreateCustomTimeZone("road", TimeSpan.FromHours(hoursEast), null, null);
        using var game = TestGame.InWorld(server => ((TestTime)server.Settings.Time).Zone = zone, level: 30);
        // Stops at 23:59 by the server's wall clock: at 10:00 it would skip 13 hours and 59
        // minutes. The two minutes below then cross midnight to 00:01.
        game.Skip(TimeSpan.FromDays(1) - game.Server.Clock.Wall.TimeOfDay - TimeSpan.FromMinutes(1));
        Assert.Equal(1, Journey.GetCurDay());
        game.Skip(TimeSpan.FromMinutes(2));
        Assert.Equal(2, Journey.GetCurDay());
        GiftJourneyModule.SendMsgCGGetJourneyReward(levelSixteen);
        game.Until(() => IsClaimed(levelSixteen));
    }

    [Fact]
    public void Every_task_leads_to_its_screen()
    {
        using var game = TestGame.InWorld(level: 60);
        var tasks = PrototypeManager.Instance.GetTableList<JourneyPrototype>();
        // Tasks that share a screen are tried once, and a UiId of 0 is left out.
        foreach (int function in tasks.Select(task => task.UiId).Distinct().Except([0]))
        {
            var screen = (EnumUIType)PrototypeManager.Instance.GetPrototype<SystemOpenLimitPrototype>(function)!.enumUIType;
            ItemHelper.JumpToOrigin(function, 0);
            if (screen == EnumUIType.IdentityPanel) screen = EnumUIType.GetIdentityPanel;       // he has chosen none yet
            game.Shown<BaseUI>(screen);
            UIControlCenter.UIManager.CloseMutexUI(screen);
            game.Pass(.5);
        }
    }

    [Fact]
    public void Deeds_count_until_the_journey_ends_and_its_tab_leaves()
    {
        using var game = TestGame.InWorld(level: 30);
        game.OnServer(me => me.Did(new DidActivity(1, Times: 3)));
        game.Until(() => Journey.GetProgress(Enum_Journey_Type.Activity) == 3);
        game.Skip(TimeSpan.FromDays(10));
        game.Until(() => Journey.GetAllDayInfo().Count == 0);
        Assert.DoesNotContain(Welfare_Journey, GiftManager.GetShowTypes());
        Assert.False(HasRedPoint(Welfare_Journey));

        Reopen();
        Assert.DoesNotContain(Welfare_Journey, GiftManager.GetShowTypes());
        game.LeaveAndReturn();
        Reopen();
        Assert.Contains(Welfare_Journey, GiftManager.GetShowTypes());

        // The same news has two outcomes here: in the session that saw the journey end the tab
        // stays away, and after a new login it comes back.
        static void Reopen() => MessageController.Instance.SendNotification(NotificationNames.PUSHOPERATEINFO_REFRESH, null,
            new List<OperateInfo> { new() { Sid = 909, Status = PreferneceEx.Open, CliendEndTime = long.MaxValue } });
    }

    [Fact]
    public void He_waters_at_the_weekend_and_harvests_once_on_Monday()
    {
        using var game = TestGame.InWorld(level: 30);
        SkipTo(game, DayOfWeek.Friday);
        var page = game.Page(Welfare_WishingTree);
        Assert.False(page.Part("button").Get<Button>()!.Interactive);

        SkipTo(game, DayOfWeek.Saturday);
        Assert.True(HasRedPoint(Welfare_WishingTree));
        // Clicks once more than Max_Time, and a direct request follows; the tree must still hold
        // just Max_Time fruits. The harvest asked for on Saturday must fail too.
        for (int i = 0; i <= GiftNodeWishingTreeModule.Max_Time; i++)
        {
            game.Click(page, "button");
            game.Pass(.5);
        }
        GiftNodeWishingTreeModule.SendMsgCGWaterWishTree();
        GiftNodeWishingTreeModule.SendMsgCGWishTreeReward();
        game.Pass(.5);
        Assert.Equal((GiftNodeWishingTreeModule.Max_Time, false), (Tree.FruitList.Count, Tree.Status));

        SkipTo(game, DayOfWeek.Monday);
        game.Click(page, "button");
        game.Until(() => Tree.Status);
        // Taken after the harvest has arrived, so any change below could come only from the second
        // request.
        string harvest = Wealth(game);
        GiftNodeWishingTreeModule.SendMsgCGWishTreeReward();
        game.Pass(.5);
        Assert.Equal((harvest, false), (Wealth(game), HasRedPoint(Welfare_WishingTree)));

        SkipTo(game, DayOfWeek.Saturday);
        Assert.Equal((0, false), (Tree.Num, Tree.Status));
        game.Click(page, "button");
        game.Pass(.5);
        // Passes Monday without harvesting. On Tuesday the one watering still counts, but the
        // reward is no longer given.
        SkipTo(game, DayOfWeek.Tuesday);
        GiftNodeWishingTreeModule.SendMsgCGWishTreeReward();
        game.Pass(.5);
        Assert.Equal((1, false), (Tree.Num, Tree.Status));
    }

    [Fact]
    public void The_fruits_odds_add_up()
    {
        using var game = TestGame.WithContent();
        // Each probability is a share of 10,000, so 500 would mean one in twenty.
        Assert.Equal(10_000, PrototypeManager.Instance.GetTableList<WishTreePrototype>().Sum(fruit => fruit.Probability));
    }
}
