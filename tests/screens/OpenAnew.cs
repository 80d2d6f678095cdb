/*
 * Finds words and greyed buttons that go out of date while a window stays open. Take runs the
 * samples in rounds: Show opens each and notes its windows by type and parameters, then Compare
 * changes the player's state, reads the standing windows, opens them again through ReadAnew and
 * reports the places that differ. Places that also differ between two readings in the same state
 * are left out. Change pays goods away on one call and gives them back on the next, so the two
 * comparisons of a round depend on each other through the field taken.
 */
using System.Runtime.CompilerServices;
using Engine;
using Engine.UI;
using Server;
using Tests.Whole;

namespace Tests.Screens;

/// <summary>
/// Opens all windows of a feature's samples, lets something happen, and opens each anew with the same parameters: what stood open must
/// show the same as what has just opened. What counts by itself, or differs between two openings, is left out.
/// </summary>
public sealed class OpenAnew(TestGame game)
{
    sealed record Window(string Name, EnumUIType Screen, object?[] Parameters);

    static readonly Stat[] money = [Stat.Coin, Stat.Gold, Stat.YuanBao, Stat.LockYuanBao, Stat.SkillExp];

    /// <summary>He has chosen it, and keeps it when the list's order changes.</summary>
    static readonly string[] meant = ["activesUI/infoUI/level", "activesUI/infoUI/name", "infoUI/sv/desc"];

    readonly Tour tour = new(game, []);
    readonly List<string> faults = [];
    /// <summary>
    /// What the last Change has paid away and the next gives back; while it is empty, the next call
    /// takes.
    /// </summary>
    Goods taken = Goods.None;

    /// <summary>
    /// Show reads the parameters through UI! and relies on the check for UI made here.
    /// </summary>
    static IEnumerable<UIInfoData> Open => UIControlCenter.UIManager.OpenScreens.Where(screen =>
        screen.UI is { } window && !Tour.Passes(window.Node));

    /// <summary>Of each screen one sample at a time.</summary>
    public List<string> Take(IEnumerable<Sample> samples)
    {
        game.Screen.SetSize(Tour.Wide.Width, Tour.Wide.Height);
        // Round n holds the n-th sample of each screen, so two samples of one screen never share a
        // round: A1, A2 and B1 give the rounds A1 with B1, then A2. ReadAnew finds a window by its
        // screen type alone and couldn't tell them apart.
        foreach (var round in samples.Where(sample => sample.Clicks is []).GroupBy(sample => sample.Screen)
            .SelectMany(same => same.Index()).GroupBy(sample => sample.Index, sample => sample.Item))
        {
            var before = Tour.Standing.ToHashSet();
            var windows = round.SelectMany(Show).ToList();
            Compare(windows, "after a day", () =>
            {
                game.Skip(TimeSpan.FromDays(1));
                game.OnServer(Change);
            });
            Compare(windows, "after a cut line", () => game.CutLine(unheard: Change));
            foreach (var node in Tour.Standing.Except(before).ToList()) Tour.Close(node);
            tour.Rest();
        }
        return faults;
    }

    List<Window> Show(Sample sample)
    {
        var before = Open.Select(screen => screen.UIObj).ToHashSet();
        try
        {
            sample.Open(game);
            tour.Rest();
        }
        catch (Exception e) { Log.Info($"{sample.Name} isn't compared: {e.Message}"); }
        // This runs after a failed opening too, so windows that came up before the exception are
        // still compared.
        List<Window> opened = [.. Open.Where(screen => !before.Contains(screen.UIObj))
            .Select(screen => new Window(sample.Name, screen.UIType, ParametersOf(screen.UI!)))];
        return opened.FindAll(window => ReadAnew(window).Count > 0);        // what the sample did in it is forgotten
    }

    void Compare(List<Window> windows, string when, Action deed)
    {
        deed();
        game.Frames(12, .1f);
        var before = windows.ToDictionary(window => window, Read);
        game.Frames(12, .1f);
        // ToList reads the standing windows before the loop begins, because ReadAnew closes and
        // opens windows and could disturb one that hasn't been read yet.
        foreach (var (window, stood) in windows.Select(window => (window, Read(window))).ToList())
        {
            if (stood.Count == 0) continue;         // it has closed by itself
            var anew = ReadAnew(window);
            if (anew.Count == 0 || stood.SetEquals(anew)) continue;
            // A countdown that stood at 59 and now says 58 puts its place in this set, as does a
            // place whose words differ between two openings in a row; neither is then reported.
            var counting = Places(before[window], stood).Concat(Places(anew, ReadAnew(window))).Concat(meant).ToHashSet();
            faults.AddRange(stood.Except(anew).Where(text => !counting.Contains(text.Place))
                .Select(text => $"{window.Name}: {when} it still says {text.Words} ({text.Place})"));
            faults.AddRange(anew.Except(stood).Where(text => !counting.Contains(text.Place))
                .Select(text => $"{window.Name}: {when} it doesn't say {text.Words} ({text.Place})"));
        }
    }

    static IEnumerable<string> Places(HashSet<(string Place, string Words)> a, HashSet<(string Place, string Words)> b) =>
        a.Except(b).Concat(b.Except(a)).Select(text => text.Place);

    HashSet<(string Place, string Words)> ReadAnew(Window window)
    {
        UIControlCenter.UIManager.CloseUI(window.Screen);
        UIControlCenter.UIManager.OpenUI(window.Screen, window.Parameters);
        tour.Rest();
        return Read(window);
    }

    static HashSet<(string Place, string Words)> Read(Window window) => UIControlCenter.UIManager.GetUIObject(window.Screen) is not { } node ? [] :
    [
        .. node.GetAllBelow<Label>().Where(label => label.Node.ActiveInTree && label.LastingText() != "")
            .Select(label => (PlaceOf(label), label.LastingText())),
        .. node.GetAllBelow<Button>().Where(button => button is { Interactive: false, Node.ActiveInTree: true })
            .Select(button => (PlaceOf(button), "nothing")),
    ];

    /// <summary>
    /// Rows whose last three names are alike share one place, so a place that counts in one of them
    /// is left out for the others as well.
    /// </summary>
    static string PlaceOf(Component part) => $"{part.Node.Parent?.Parent?.Name}/{part.Node.Parent?.Name}/{part.Node.Name}";

    /// <summary>A level more; half of each stack and of the money goes, or comes back.</summary>
    void Change(Player me)
    {
        // The level rises on the call that gives back, too.
        me.Server.Features.Get<Levels>().Raise(me, me.Level + 1);
        if (taken.Count > 0)
        {
            me.Trade(get: taken);
            taken = Goods.None;
            return;
        }
        foreach (var kind in money) taken += Goods.Money(kind, me.Kept<Purse>()[kind] / 2);
        // A stack of 10 gives 5; a stack of one has no half to give. Of several stacks with one id
        // the first alone is halved.
        foreach (var stack in me.Kept<Bag>().Stacks.Where(stack => stack is { Kind: EnumBID.Item, Count: > 1 }).DistinctBy(stack => stack.Id))
            taken += Goods.Item(stack.Id, stack.Count / 2);
        me.Trade(pay: taken);
    }

    /// <summary>
    /// Reads a field of BaseUI by its name, which the compiler doesn't check: if the field is
    /// renamed or changes its type, this fails when it is called.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "parameters")]
    static extern ref object?[] ParametersOf(BaseUI screen);
}
