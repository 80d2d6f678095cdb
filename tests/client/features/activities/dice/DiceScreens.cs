/*
 * Lists samples for the dice board, its rank and prize windows and the race. The pages open
 * through DiceTests and RaceTests, while the two windows get their arguments straight from a
 * lambda.
 */
using com.quarn.common.message;
using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Activities;

/// <summary>The dice board with its windows, and the rank activity.</summary>
public sealed class DiceScreens : Samples
{
    const int vipExp = 50_000;

    protected override bool HasResidents => true;

    public override IEnumerable<Sample> All =>
    [
        new("Board", game => DiceTests.OpenBoard(game)) { KeepsToPage = true },
        new("Board-vip", game =>
        {
            // Granted before the board opens, so that the page is built with the higher VIP level.
            game.OnServer(me => me.Trade(get: Goods.Money(Stat.VIPExp, vipExp)));
            DiceTests.OpenBoard(game);
        }) { KeepsToPage = true },
        new(EnumUIType.Panel_PreferenceGridERankUI, _ => [DiceTests.Board]),
        new(EnumUIType.Panel_PreferenceGridRewardUI, Won(1)) { Name = "Won-one" },
        new(EnumUIType.Panel_PreferenceGridRewardUI, Won(11)) { Name = "Won-many" },
        new("Race", game => RaceTests.OpenRace(game)) { KeepsToPage = true },
        new Sample("Race", game => RaceTests.OpenRace(game)) { KeepsToPage = true }.After("btnOne"),
    ];

    /// <summary>
    /// The window takes one argument, a list with consecutive Sids: Won(11) runs from 11101 to
    /// 11111.
    /// </summary>
    static Func<TestGame, object?[]> Won(int count) =>
        _ => [Enumerable.Range(11101, count).Select(item => new Iteminfo { Bid = (int)EnumBID.Item, Sid = item, Num = 3 }).ToList()];
}
