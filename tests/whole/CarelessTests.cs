/*
 * Puts the whole game through short rough plays and checks that it stays usable. The seeded ones
 * are left to helpers, which hand back faults or null; the scripted one opens a window while a
 * dialogue is up and then looks for the way back.
 */
namespace Tests.Whole;

/// <summary>The short forms; bench/ has the long ones.</summary>
public sealed class CarelessTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_careless_player_breaks_nothing_and_always_finds_back(int seed)
    {
        var faults = CarelessPlayer.Play(seed, moves: 500, setbacks: 0);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void Whatever_comes_at_once_leaves_a_game_that_goes_on(int seed) => Assert.Null(Burst.Play(seed));

    [Fact]
    public void A_window_that_opens_during_a_talk_waits_behind_it()
    {
        const int wuchen = 1005;
        using var game = TestGame.InWorld(level: 30);
        game.Pass(seconds: 1);
        var npc = EntityManager.Instance.GetEntityForSid(wuchen)[0];
        var talk = game.Open<NPCDialogueUI>(EnumUIType.Panel_NPCDialogueUI, npc, null, "");
        // Opened before the talk is answered, so both compete for the screen; only after the
        // answer is its close button clicked.
        var window = game.Open<WarGroupApplyPanel>(EnumUIType.WarGroupApplyPanel);
        game.Pass(seconds: 1);
        game.Click(talk, "Event");
        game.Pass(seconds: 1);
        game.Click(window, "closeButton");
        game.Pass(seconds: 1);
        Assert.True(new WayBack(game).IsThere);
    }

    [Fact]
    public void The_game_outlives_a_careless_server() => CarelessServer.Play(seed: 1, rounds: 4);
}
