using Engine;

namespace Tests.ClientRoom.Features.WarGroups;

public class ContestTests
{
    [Fact]
    public void He_fights_by_himself_against_the_clock_goes_on_and_is_ranked_and_paid_by_mail()
    {
        using var game = TestGame.InWorld(level: 40, edition: EnumLanguageType.DEV, residents: true);
        game.JoinWarGroup();
        game.Click(Node.FindComponent<MainBagFunctionItem>()!, "Bottom_Grid/0000000008");
        var lobby = game.Shown<WarGroupFightUI>(EnumUIType.WarGroupFightUI);
        game.Until(() => lobby.Shows("rankSelf"));
        Assert.Equal(Lang.Rank_NotInList, lobby.Says("rankSelf/rank"));
        game.Click(lobby, "fight");
        game.ArriveIn(SiegeHelp.ProvingGround);
        Assert.Equal(WarGroupFightUI.TodaysBoss!.NPCId, game.Me.Place!.Npcs.Single().Row.Id);

        game.Pass(91);
        var end = game.Shown<WargroupBattleEndUI>(EnumUIType.WargroupBattleEndUI);
        long first = long.Parse(end.Says("current"), provider: null);
        Assert.True(first > 10_000, $"{first}");
        Assert.Equal("2", end.Says("fights"));
        game.Click(end, "btnContinue");
        game.Pass(20);
        var battle = game.Shown<WargroupBattleUI>(EnumUIType.WargroupBattleUI);
        Assert.StartsWith("00:01:", battle.Says("time"), StringComparison.Ordinal);
        game.Click(battle, "exit");
        game.Pass(.5);
        game.Answer(ok: true);
        game.ArriveIn(SiegeHelp.City);

        lobby = game.Open<WarGroupFightUI>(EnumUIType.WarGroupFightUI);
        game.Click(lobby, "person");
        game.Pass(1);
        Assert.True(WarGroupModule.Instance.SelfRank is { Rank: > 0 } own && own.Damage > first);
        game.Skip(TimeSpan.FromDays(1));
        game.Pass(2);
        Assert.Equal([15101, 15102], MailModule.Instance.GetListAllData().Select(mail => mail.MailInfoSimp!.TempId).Where(row => row / 100 == 151));
    }
}
