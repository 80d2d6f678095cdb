/*
 * Brings a test player into the timed wall battle and on to its fight. EnterWall runs Enrol first,
 * which moves time to the battle's start and joins the queue through the ensign; AwaitBattle is
 * for afterwards, since it only waits for the status to turn from Wait to Begin.
 */
using Server;

namespace Tests.ClientRoom.Features.Instances;

/// <summary>The steps into the timed battles, for tests.</summary>
static class Soldiering
{
    public const int Wall = 6001, Ensign = 19500;

    /// <summary>Leaps to the next start of a timed activity.</summary>
    public static void SkipToStartOf(this TestGame game, int activity)
    {
        var timetable = game.Server.Features.Get<Timetable>();
        // A round already running is left behind first, so Coming is asked at a time after its
        // end.
        if (game.OnServer(_ => timetable.Running(activity)) is { } running) SkipTo(running.End);
        SkipTo(game.OnServer(_ => timetable.Coming(activity)!.Start));

        // The extra 1000 ms land past the moment: from 50,000 to a start at 60,000 the skip is
        // 11,000.
        void SkipTo(long moment) => game.Skip(TimeSpan.FromMilliseconds(moment - game.Server.Clock.Now + 1000));
    }

    public static void Enrol(this TestGame game)
    {
        game.SkipToStartOf(Battlefields.Activity);
        game.StandBefore(Ensign);
        game.TalkTo(Ensign);
        game.Say(option: 0);
        game.Until(() => GreatWallModule.Instance.IsInWaitQueue);
    }

    public static void EnterWall(this TestGame game)
    {
        game.Enrol();
        game.PlayUntil(() => game.Box is not null);
        game.Answer(ok: true);
        game.ArriveIn(Wall);
        game.Until(() => GreatWallModule.Instance.CurrentStatus == EnumGreateWallStatusType.Wait);
    }

    public static void AwaitBattle(this TestGame game) =>
        game.PlayUntil(() => GreatWallModule.Instance.CurrentStatus == EnumGreateWallStatusType.Begin);

    public static long Honour(this TestGame game) => game.Me.Kept<Purse>()[EnumAttributeType.Honor];
}
