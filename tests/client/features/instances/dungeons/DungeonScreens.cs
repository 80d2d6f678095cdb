/*
 * Lists the dungeon and boss windows as samples, with made-up rankings and a vote that is still
 * open. TeamDamage builds the damage list, and BossDamage turns the same entries into the boss's
 * message. TeamBossRanks fills the client's own list instead and so returns no values, while Vote
 * needs a real team and the server's message.
 */
using com.quarn.common.message;
using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Instances;

public sealed class DungeonScreens : Samples
{
    const int cleared = 18104, sealBreaks = 18123;      // messages

    /// <summary>
    /// Holds the player's own name and one with a colour code, so that the rankings show both.
    /// </summary>
    static readonly string[] names = ["Gu Changfeng", TestGame.Name, "[ff0000]Lin Qiu", "Shen Wuyou", "Alimu", "Han Xiaoman", "Bai Lu"];

    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.DungeonTipsUI, _ => [600, LangStringDefine.GetString(sealBreaks)]),
        new(EnumUIType.DungeonFinishUI, 600, cleared),
        new(EnumUIType.Panel_DungeonContractUI, Vote),
        new(EnumUIType.BossHomeUI),
        new(EnumUIType.DamageRankUI, _ => [TeamDamage()]),
        new(EnumUIType.BossHomeRankUI, _ => [BossDamage()]),
        new(EnumUIType.Panel_TeamBossRankUI, TeamBossRanks),
    ];

    static GCPushDamage TeamDamage()
    {
        var push = new GCPushDamage { Damage = 1234567 };
        // The damage falls with the rank: 900000, 450000, 300000 and so on.
        foreach (var (index, name) in names.Index()) push.AddPersonDamage(new() { PlayerName = name, Damage = 900000 / (index + 1) });
        return push;
    }

    static GCPushHurtRank BossDamage()
    {
        var push = new GCPushHurtRank();
        foreach (var entry in TeamDamage().personDamageList) push.AddInfos(new() { Name = entry.PlayerName, Damage = entry.Damage });
        return push;
    }

    static object?[] TeamBossRanks(TestGame game)
    {
        var ranks = ActivityModule.Instance.teamBossRankList;
        ranks.Clear();
        ranks.AddRange(names.Select((name, index) => new TeamBossRankInfo
        {
            Guid = -index - 1, Name = name, Damage = 900000 / (index + 1)
        }));
        return [];
    }

    static object?[] Vote(TestGame game)
    {
        var teams = game.Server.Features.Get<Teams>();
        game.OnServer(me => teams.Of(me) ?? teams.Found(me, Team.NoTarget));
        game.Until(() => TeamModule.Instance.IsInTeam);
        TeamConfirmModule.Instance.InitialWaitMap(EnumConfirmType.TeamDungeon);
        ModuleHelper.dungeonModule!.TeamDungeonId = 21;
        var answers = new GCConfirmResult { Result = 1 };
        // A single answer still waiting keeps the vote from being complete, and the wait below
        // makes sure that the client has received it.
        answers.AddConfirmInfo(new() { PlayerID = EntityManager.UserId, IsAgree = (int)EnumWaitState.Wait });
        game.OnServer(me => me.Send(answers));
        game.Until(() => !TeamConfirmModule.Instance.IsAllAgree());
        return [EnumConfirmType.TeamDungeon];
    }
}
