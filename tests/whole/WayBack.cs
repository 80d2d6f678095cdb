using System.Diagnostics;
using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Engine.UI;

namespace Tests.Whole;

/// <summary>Finds the way to the main screen from wherever the game is, by clicks alone.</summary>
public sealed partial class WayBack(TestGame game)
{
    /// <summary>Longer than any cut-scene or wait for a revival, in tries of half a second.</summary>
    const int MostTries = 400, FramesATry = 10;

    readonly Controls hand = new(game);
    int names;

    /// <summary>
    /// The player is in the world, nothing lies between him and the main screen's portrait, and his team waits for no answer.
    /// </summary>
    public bool IsThere => game.State == GameStateManager.MainGameState && !TestGame.IsLoading && game.Box is null && !TeamVoteUI.IsOpen
        && hand.Targets().Exists(target => target.Node.GetAbove<MainUI>() is not null);

    public void Take()
    {
        var tried = new Dictionary<string, int>();
        var waited = Stopwatch.StartNew();
        for (int tries = 0; !IsThere && !Runtime.Quitting; hand.Wait(FramesATry))
        {
            bool inWorld = game.State == GameStateManager.MainGameState && !TestGame.IsLoading;      // else sockets set the pace
            if (inWorld) waited.Restart();
            if (inWorld ? ++tries > MostTries : waited.Elapsed > Frames.Patience)
                Assert.Fail(
                    $"There is no way back from state {game.State}, {OpenScreens} {game.Box}, after {string.Join(", ", tried.Keys)}.");
            if (game.State != GameStateManager.MainGameState && game.Box is null) GoOnWithTheLogin();
            else TryNext(tried);
        }
    }

    public static string OpenScreens => string.Join(' ', UIControlCenter.UIManager.OpenScreens.Select(screen => screen.UIType));

    /// <summary>What looks like a way out first, then a click beside the window, then anything else.</summary>
    void TryNext(Dictionary<string, int> tried)
    {
        const int beside = 2, others = 4;
        var ways = hand.Targets().Select(target => (target.Kind, target.Pixel, Doubt: WayOut().IsMatch(target.Node.Name) ? 0 : others))
            .Append((Kind: "beside", Pixel: new Vector2(3, hand.Window.Y / 2), Doubt: beside));
        var next = ways.MinBy(way => way.Doubt + tried.GetValueOrDefault(way.Kind));
        tried[next.Kind] = tried.GetValueOrDefault(next.Kind) + 1;
        hand.Click(next.Pixel);
    }

    void GoOnWithTheLogin()
    {
        var targets = hand.Targets();
        foreach (var field in targets.Select(target => target.Node.Get<TextInput>()).OfType<TextInput>())
            field.Value = game.State == GameStateManager.CreatePlayerState ? $"Wanderer {(char)('a' + names++ % 26)}" : "yunxingke";
        var onward = targets.FindAll(target => Onward().IsMatch(target.Node.Name));
        if (onward.Count == 0) onward = targets.FindAll(target => WayOut().IsMatch(target.Node.Name));
        if (onward is [var first, ..]) hand.Click(first.Pixel);
        Thread.Yield();
    }

    [GeneratedRegex("close|cancel|cancle|skip|back|ConfireCenter", RegexOptions.IgnoreCase)]
    private static partial Regex WayOut();

    [GeneratedRegex("^(ok|btn|enter|enterGame)$")]
    private static partial Regex Onward();
}
