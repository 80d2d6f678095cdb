using com.quarn.common.message;
using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Instances;

public sealed class ArenaScreens : Samples
{
    static readonly PastFight win = new(Won: true, Rank: 1, Points: 40, "[b]Yun Changfeng", Title: 3, Profession: 101, Tokens: 20);

    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.ArenaUI),
        new(EnumUIType.ArenaBattleRewardUI),
        new(EnumUIType.ArenaBattleUI),
        Sample.Of(EnumUIType.ArenaBattleReportUI, game =>
        {
            game.OnServer(me => me.Kept<ArenaRecord>().History = [win, win with { Won = false, Points = 15, Tokens = 0 }, win]);
            ArenaModule.SendCGGetBattleHisroey();
            game.Shown<ArenaBattleReportUI>(EnumUIType.ArenaBattleReportUI);
        }),
        new(EnumUIType.ArenaBattleEndUI, _ =>
        {
            var history = new GCBattleHistory();
            history.AddBattleInfo(new() { Result = 0, Point = 40 });
            history.AddRewards(new() { Bid = (int)EnumBID.Money, Sid = (int)EnumAttributeType.Coin, Num = 2000 });
            history.AddRewards(new() { Bid = (int)EnumBID.Item, Sid = 25001, Num = 1 });
            return [history];
        }),
    ];
}
