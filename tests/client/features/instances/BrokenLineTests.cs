using Server;

namespace Tests.ClientRoom.Features.Instances;

/// <summary>A broken line costs nobody his run: for a minute he may come back to where he stood.</summary>
public class BrokenLineTests
{
    public static MatrixTheoryData<string, bool> Cases => new(
        ["dungeon", "lair", "tower", "team tower", "ring", "wall", "trial", "team trial", "shrine", "siege", "contest", "territory"],
        [false, true]);

    [Theory]
    [MemberData(nameof(Cases))]
    public void He_goes_on_in_the_run_he_was_in_whether_the_line_is_mended_or_he_logs_in_anew(string instance, bool logsIn)
    {
        using var game = TestGame.InWorld(level: 60, residents: true, edition: EnumLanguageType.DEV);
        WaysOutTests.Enter(game, instance);
        game.Pass(4);       // until the scene's name has gone
        var (place, spot, seen) = (game.Me.Place!, game.Me.Position, Seen());
        if (logsIn) game.LeaveAndReturn();
        else game.CutLine();
        game.Pass(4);
        Assert.Equal((place, place.Scene.Id), (game.Me.Place, SceneParamManager.Instance.SceneId));
        Assert.InRange(game.Me.DistanceTo(spot), 0, 3);     // a blow may have shoved him
        Assert.Equal(seen, Seen());

        string Seen() => $"{string.Join(' ', UIControlCenter.UIManager.OpenScreens.Select(screen => $"{screen.UIType}").Order())} "
            + $"{InstanceGame.ClockText?[..3]} {game.Box} {TestGame.Reads("Trial")}";
    }

    [Fact]
    public void A_contest_that_ended_while_he_was_away_shows_him_its_result()
    {
        using var game = TestGame.InWorld(level: 60, edition: EnumLanguageType.DEV);
        WaysOutTests.Enter(game, "contest");
        game.Pass(60);
        game.CutLine(away: 40);
        game.Shown<WargroupBattleEndUI>(EnumUIType.WargroupBattleEndUI);
    }

    [Fact]
    public void A_battle_on_the_wall_that_ended_while_he_was_away_shows_him_its_result()
    {
        using var game = TestGame.InWorld(level: 60);
        game.EnterWall();
        game.AwaitBattle();
        var battles = game.Server.Features.Get<Battlefields>();
        game.OnServer(me => me.Server.Clock.After(5, () => battles.Score(me, battles.Row.KillWin)));
        game.CutLine(away: 15);
        Assert.True(TestGame.Reads("Victory", game.Shown<GreatWallResultUI>(EnumUIType.GreatWallResultUI)));
    }
}
