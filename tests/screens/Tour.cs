using Engine;
using Engine.UI;

namespace Tests.Screens;

/// <summary>Opens a feature's samples one by one, goes through their pages in both shapes of window, and closes them again.</summary>
public sealed class Tour
{
    /// <summary>One thing as it is seen now.</summary>
    /// <param name="Shape">Of the window: "16x9" or "4x3".</param>
    public sealed record Stop(TestGame Game, string Name, string Shape);

    const int FramesToRest = 6;
    const float SecondsAFrame = .08f;

    public static readonly DeviceLanguage[] Languages = [DeviceLanguage.ChineseSimplified, DeviceLanguage.English];

    static readonly (string Name, int Width, int Height)[] shapes = [("16x9", 1280, 720), ("4x3", 960, 720)];

    readonly List<string> faults = [];
    readonly TestGame game;
    readonly Action<Stop>? seen;

    Tour(TestGame game, Action<Stop>? seen) => (this.game, this.seen) = (game, seen);

    static IEnumerable<Node> Standing =>
        new[] { UIControlCenter.UIParent, UIControlCenter.MovieUIParent, UIControlCenter.TopUIParent }.SelectMany(parent => parent.Children);

    /// <summary>Gives all that is wrong, in words.</summary>
    /// <param name="seen">Called at every stop; then the game has a real window.</param>
    public static List<string> Take(Samples group, DeviceLanguage language, Action<Stop>? seen = null)
    {
        using var game = group.Start(language, seen is null ? null : new TestWindow(shapes[0].Width, shapes[0].Height));
        var tour = new Tour(game, seen);
        tour.Rest();
        foreach (var sample in group.All) tour.Visit(sample);
        return [.. tour.faults.Distinct()];
    }

    void Visit(Sample sample)
    {
        var before = Standing.ToHashSet();
        try
        {
            sample.Open(game);
            Rest();
            foreach (string path in sample.Clicks) Click(Find(Shown(sample, before), path));
            Look(sample, sample.Name, before);
            foreach (var tab in OtherTabs(Shown(sample, before)))
            {
                Click(tab.Node);
                Look(sample, $"{sample.Name}-{tab.Name}", before);
            }
        }
        catch (Exception e) { faults.Add($"{sample.Name}: {e.Message} {e.StackTrace?.Split('\n')[0].Trim()}"); }
        foreach (var node in Standing.Except(before).ToList()) Close(node);
        Rest();
        faults.AddRange(game.TakeErrors().Select(error => $"{sample.Name} logs: {error}"));
    }

    void Look(Sample sample, string name, HashSet<Node> before)
    {
        foreach (var (shape, width, height) in Enumerable.Reverse(shapes))
        {
            Runtime.Devices.Screen.SetSize(width, height);
            game.Until(() => UIRoot.Current!.PixelWidth == width);
            game.Frames(2);
            var shown = sample.Only is { } only ? [Find(Shown(sample, before), only)] : Shown(sample, before);
            var found = shown.SelectMany(ScreenCheck.FaultsOf).Where(fault => !sample.Allows.Any(fault.Contains));
            faults.AddRange(found.Where(fault => !faults.Any(known => known.EndsWith(fault))).Select(fault => $"{name} at {shape}: {fault}"));
            seen?.Invoke(new(game, name, shape));
        }
    }

    /// <summary>The sample's own screen, and all that has come up with it.</summary>
    static List<Node> Shown(Sample sample, HashSet<Node> before)
    {
        var shown = Standing.Where(node => !node.Ending && (!before.Contains(node) || node.Name == $"{sample.Screen}")).ToList();
        return shown.Count > 0 ? shown : throw new InvalidOperationException("Nothing has opened.");
    }

    /// <summary>Also those that stand on a page which an earlier one has brought up.</summary>
    static IEnumerable<Toggle> OtherTabs(List<Node> shown)
    {
        var visited = new HashSet<Toggle>();
        while (true)
        {
            var tabs = shown.Where(node => node != null).SelectMany(node => node.GetAllBelow<TabPages>()).Reverse().SelectMany(pages => pages.Tabs).ToList();
            visited.UnionWith(tabs.Where(tab => tab.Value));
            if (tabs.Find(tab => tab.Node.ActiveInTree && visited.Add(tab)) is not { } next) yield break;
            yield return next;
        }
    }

    static Node Find(List<Node> shown, string path) =>
        shown.Select(node => ObjectCommon.GetChild(node, path)).OfType<Node>().LastOrDefault() ?? throw new InvalidOperationException($"There is no {path}.");

    static void Close(Node node)
    {
        if (node == null) return;
        if (node.Get<BaseUI>() is { } screen) screen.Close();
        else node.Destroy();
    }

    /// <summary>Also what a list has scrolled out of sight.</summary>
    void Click(Node node)
    {
        Pointers.Click(node);
        Rest();
    }

    /// <summary>The server has answered what was asked, and what opens with a movement has come to rest.</summary>
    void Rest()
    {
        for (int i = 0; i < FramesToRest; i++)
        {
            SystemSettingManager.Instance.StayAwake();
            game.Frames(1, SecondsAFrame);
        }
    }
}
