using Engine;
using Engine.UI;

namespace Tests.Screens;

/// <summary>Opens a feature's samples one by one, goes through their pages in each shape of window, and closes them again.</summary>
/// <param name="seen">Called with the name of each thing, and with its nodes, while it is shown.</param>
public sealed class Tour(TestGame game, Tour.Shape[] shapes, Action<string, List<Node>>? seen = null)
{
    /// <summary>Of a window, in pixels.</summary>
    public sealed record Shape(string Name, int Width, int Height);

    const int FramesToRest = 6;
    const float SecondsAFrame = .08f;

    public static readonly Shape Wide = new("16x9", 1280, 720), Narrow = new("4x3", 1024, 768);

    /// <summary>These pass by themselves, over whatever is open.</summary>
    static readonly Type[] passing =
        [typeof(MainUI), typeof(UIHeadPanel), typeof(FightPowerChangeUI), typeof(MessageTipsMiddleUI), typeof(MapTitleUI)];

    readonly List<string> faults = [];
    readonly HashSet<string> pagesSeen = [];

    internal static IEnumerable<Node> Standing =>
        new[] { UIControlCenter.UIParent, UIControlCenter.MovieUIParent, UIControlCenter.TopUIParent }.SelectMany(
            parent => parent.Children);

    /// <summary>Gives all that is wrong, in words.</summary>
    public List<string> Take(Samples group) => Take(group.All);

    public List<string> Take(IEnumerable<Sample> samples)
    {
        Rest();
        foreach (var sample in samples) Visit(sample);
        return [.. faults.Distinct()];
    }

    void Visit(Sample sample)
    {
        var before = Standing.ToHashSet();
        Log.Written += HearMissingText;
        try
        {
            sample.Open(game);
            Rest();
            foreach (string path in sample.Clicks) Click(Find(Shown(sample, before), path));
            Look(sample, sample.Name, before);
            foreach (var tab in OtherTabs(sample.KeepsToPage ? [] : Shown(sample, before)))
            {
                // A sample with clicks differs from the plain one only on its own page.
                if (!pagesSeen.Add(tab.Node.Path) && sample.Clicks.Length > 0) continue;
                Click(tab.Node);
                Look(sample, $"{sample.Name}-{(tab.Node.GetAbove<GiftMeunItem>()?.Node ?? tab.Node).Name}", before);
            }
        }
        catch (Exception e) { faults.Add($"{sample.Name}: {e.Message} {e.StackTrace?.Split('\n')[0].Trim()}"); }
        Log.Written -= HearMissingText;
        var opened = Standing.Except(before).ToList();
        opened.ForEach(Close);
        Rest();
        faults.AddRange(opened.Where(node => node != null).Select(node => $"{sample.Name}: {node.Name} doesn't close."));
        faults.AddRange(game.TakeErrors().Select(error => $"{sample.Name} logs: {error}"));

        void HearMissingText(LogLevel level, string line)
        {
            if (line.StartsWith("There is no message")) faults.Add($"{sample.Name} logs: {line}");
        }
    }

    void Look(Sample sample, string name, HashSet<Node> before)
    {
        List<Node> shown = [];
        foreach (var (shape, width, height) in shapes)
        {
            game.Screen.SetSize(width, height);
            game.Frames(2);
            shown = sample.Only is { } only ? [Find(Shown(sample, before), only)] : Shown(sample, before);
            var found = shown.SelectMany(ScreenCheck.FaultsOf).Where(fault => !sample.Allows.Any(fault.Contains));
            faults.AddRange(found.Where(fault => !faults.Any(known => known.EndsWith(fault)))
                .Select(fault => $"{name} at {shape}: {fault}"));
        }
        seen?.Invoke(name, shown);
    }

    internal static bool Passes(Node screen) => Array.Exists(passing, kind => screen.Components.Any(kind.IsInstanceOfType));

    /// <summary>The sample's own screen, and all that has come up with it.</summary>
    internal static List<Node> Shown(Sample sample, HashSet<Node> before)
    {
        var shown = Standing.Where(node => !node.Ending && (!before.Contains(node) || node.Name == $"{sample.Screen}")).ToList();
        return shown.Count > 0 ? shown : throw new InvalidOperationException("Nothing has opened.");
    }

    /// <summary>Also those that stand on a page which an earlier one has brought up.</summary>
    internal static IEnumerable<Toggle> OtherTabs(List<Node> shown)
    {
        var visited = new HashSet<Toggle>();
        while (true)
        {
            var tabs = shown.Where(node => node != null).SelectMany(node => node.GetAllBelow<TabPages>())
                .Reverse().SelectMany(pages => pages.Tabs).ToList();
            visited.UnionWith(tabs.Where(tab => tab.Value));
            if (tabs.Find(tab => tab.Node.ActiveInTree && visited.Add(tab)) is not { } next) yield break;
            yield return next;
        }
    }

    internal static Node Find(List<Node> shown, string path) =>
        shown.Select(node => Children.Find(node, path)).OfType<Node>().LastOrDefault()
            ?? throw new InvalidOperationException($"There is no {path}.");

    internal static void Close(Node node)
    {
        if (node == null) return;
        if (node.Get<BaseUI>() is { } screen) screen.Close();
        else node.Destroy();
    }

    /// <summary>Also what a list has scrolled out of sight.</summary>
    internal void Click(Node node)
    {
        Pointers.Click(node);
        Rest();
    }

    /// <summary>The server has answered what was asked, and what opens with a movement has come to rest.</summary>
    internal void Rest()
    {
        for (int i = 0; i < FramesToRest; i++)
        {
            SystemSettingManager.Instance.StayAwake();
            game.Frames(1, SecondsAFrame);
        }
    }
}
