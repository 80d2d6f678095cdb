/*
 * Lists welfare screens for sampling, together with the server state that two of them need before
 * they can be filled.
 */
using com.quarn.common.message;
using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Welfare;

public sealed class WelfareScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.GiftBag),
        new(EnumUIType.Panel_GiftRewardRecoveryUI, AfterADayAway),
        new(EnumUIType.Panel_GiftUI, AfterALongTime),
    ];

    static object?[] AfterADayAway(TestGame game)
    {
        // A new character has nothing to recover; the missed day makes the list's first entry
        // exist.
        game.OnServer(me => me.Did(new DayTurned(DaysPassed: 2)));
        return [EnumRecoveryType.Perfect, GiftManager.GetAllRecoveryDatas()[0]];
    }

    static object?[] AfterALongTime(TestGame game)
    {
        game.OnServer(me =>
        {
            me.Kept<Comeback>().End = game.Server.Clock.In(TimeSpan.FromDays(14).TotalSeconds);
            me.Did(new CameBack());
            game.Server.Features.Get<BackFlow>().Tell(me);
            me.Ask(new CGGetBoundRoleMsg());
        });
        // The server's news reaches two modules separately, so both must have it before the window
        // is opened.
        game.Until(() => BackFlowModule.Instance.IsBackFlow && GiftModule.Instance.IsShowReturnReward);
        return [];
    }
}
