using com.quarn.common.message;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Instances;

public sealed class BattleScreens : Samples
{
    static readonly string[] names = ["Gu Changfeng", "[ff0000]Lin Qiu", "Shen Wuyou", "Alimu", "Han Xiaoman", "Bai Lu", TestGame.Name];

    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.WallCampUI, WallCampUI.GreatWall),
        new(EnumUIType.GreatWallDescUI, ScoreList),
        new(EnumUIType.GreatWallResultUI, Result),
        new(EnumUIType.LimitDungeonPanel, AfterAnAttempt),
        new(EnumUIType.LimitDungeonRankUI),
        new(EnumUIType.Panel_ShrineRankUI, ShrineRanks),
        new(EnumUIType.LimitDungeonBattleUI, true),
        Sample.Of(EnumUIType.Panel_ShrineUI, game => OpenShrine(game, Points())),
        Sample.Of(EnumUIType.Panel_ShrineUI, game => OpenShrine(game, new GCShrineBossHp { Hp = "64" })) with { Name = "ShrineBoss" },
    ];

    protected override bool HasResidents => true;

    static object?[] AfterAnAttempt(TestGame game)
    {
        game.OnServer(me => me.Send(new GCActDungeonData { Result = 1, SingleNum = 1 }));
        game.Pass(.5);
        return [];
    }

    static void OpenShrine(TestGame game, PacketDistributed push)
    {
        game.Open<ShrineUI>(EnumUIType.Panel_ShrineUI);
        game.OnServer(me => me.Send(push));
        game.Pass(.5);
    }

    static GCPushPointList Points()
    {
        var list = new GCPushPointList();
        foreach (var (camp, points) in new[] { (11, 30), (12, 90), (13, 60) }) list.AddPoints(new() { Type = camp, Point = points });
        return list;
    }

    static long IdAt(int index) => names[index] == TestGame.Name ? EntityManager.UserId : 9000 + index;

    static GreatWallPlayerScoreInfo Line(int index) => new()
    {
        Ranking = index + 1, PlayerId = IdAt(index), PlayerName = names[index], Profession = 1 + index % 3, Camp = 6 + index % 2,
        Level = 40 + index, Score = 420 - index * 60, KillTimes = 12 - index, DieTimes = index,
    };

    static object?[] ScoreList(TestGame game)
    {
        var list = new GCGreatWallViewScore { CampRedNum = 4, CampBlueNum = 3, SelfRanking = names.Length };
        for (int index = 0; index < names.Length; index++) list.AddPlayerScoreInfo(Line(index));
        return [list];
    }

    static object?[] Result(TestGame game)
    {
        var result = GreatWallModule.Instance.Result = new() { Victory = 1, Mvp = names[1], Score = Line(2) };
        result.AddItemList(new() { Bid = (int)EnumBID.Money, Sid = (int)EnumAttributeType.Honor, Num = 300 });
        result.AddItemList(new() { Bid = (int)EnumBID.Item, Sid = 11201, Num = 1 });
        return [];
    }

    static object?[] ShrineRanks(TestGame game)
    {
        var ranks = ShrineModule.Instance.GetAllRanks();
        ranks.Clear();
        foreach (var (index, name) in names.Index())
        {
            ranks.Add(new()
            {
                PlayerID = IdAt(index), Name = name, Damage = 900000 / (index + 1), GroupName = index % 2 == 0 ? "Lamp Keepers" : "",
                Identity = 11 + index % 3, Profession = 1 + index % 3, Vip = index % 2,
            });
            ranks[^1].AddReward(new() { Bid = (int)EnumBID.Item, Sid = 11201, Num = 2 });
        }
        return [];
    }
}
