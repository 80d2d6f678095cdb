/*
 * Compares each window that was open during a change with the same window when it is shown again.
 * A test hands Check a change to the game; Check makes it while a window is up, keeps the labels
 * that Read finds, and reads once more at the second showing. A label found in just one of the two
 * readings is a fault, and the faults of the whole tour are gathered before the test fails.
 */
using Engine;
using Engine.UI;
using Server;

namespace Tests.Whole;

/// <summary>A window that stays open while things change shows what it would show if it were opened now.</summary>
public sealed class OpenWindowTests
{
    static readonly Stat[] money = [Stat.Coin, Stat.Gold, Stat.YuanBao, Stat.LockYuanBao, Stat.SkillExp];

    [Fact]
    public void Every_window_follows_the_purse_and_the_bag()
    {
        using var game = TestGame.InWorld(level: 45, language: DeviceLanguage.English);
        bool rich = true;
        Check(game, () =>
        {
            // Flips before use, so the first window sees money and items taken away, the second
            // sees them given, and so on in turn.
            rich = !rich;
            game.OnServer(me =>
            {
                foreach (var kind in money)
                    if (rich) me.Trade(get: Goods.Money(kind, 5000));
                    else me.Trade(pay: Goods.Money(kind, me.Kept<Purse>()[kind]));
                // The list is complete before the first trade, since trading changes the stacks
                // that it is drawn from.
                foreach (int item in me.Kept<Bag>().Stacks.Where(stack => stack.Kind == EnumBID.Item).Select(stack => stack.Id).Distinct().ToList())
                    if (rich) me.Trade(get: Goods.Item(item, 1));
                    else me.Trade(pay: Goods.Item(item, 1));
            });
        });
    }

    [Fact]
    public void Every_window_shows_after_a_broken_line_what_was_lost_with_it()
    {
        using var game = TestGame.InWorld(level: 45, language: DeviceLanguage.English);
        Check(game, () =>
        {
            game.OnServer(me =>
            {
                // With the line down, the new level and money are changed on the server alone, and
                // the client has to learn of them when it is back.
                me.Session!.Drop();
                me.Server.Features.Get<Levels>().Raise(me, me.Level + 1);
                foreach (var kind in money) me.Trade(get: Goods.Money(kind, 100));
            });
            game.Until(() => game.Box is not null);
            game.Answer(ok: true);
            game.Pass(4);
        });
    }

    static void Check(TestGame game, Action change)
    {
        game.OnServer(me => me.Kept<Mailbox>().Pieces.ForEach(letter => letter.IsRead = true));     // else each visit opens another
        game.OpenEveryWindow();     // what is new only once has been seen
        List<string> faults = [];
        HashSet<string> before = [];
        game.OpenEveryWindow(
            shown: _ =>
            {
                change();
                game.Pass(1);
                before = Read();
            },
            shownAgain: page =>
            {
                var now = Read();
                faults.AddRange(before.Except(now).Select(words => $"{page} still said {words}"));
                faults.AddRange(now.Except(before).Select(words => $"{page} didn't say {words}"));
            });
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// A set of parent, label and text: equal labels under parents of the same name count once, and
    /// hidden ones not at all.
    /// </summary>
    static HashSet<string> Read() =>
    [
        .. UIControlCenter.UIParent.Children.Where(static window => !Screens.Tour.Passes(window))
            .SelectMany(static window => window.GetAllBelow<Label>()).Where(static label => label.Node.ActiveInTree)
            .Select(static label => $"{label.Node.Parent?.Name}/{label.Name} {label.LastingText()}"),
    ];
}
