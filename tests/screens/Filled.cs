using System.Globalization;
using Engine;
using Engine.UI;
using Tests.Whole;

namespace Tests.Screens;

/// <summary>
/// What the code fills into a feature's screens, beyond what their files say. A line holds what stands side by side: a row's texts,
/// its icon, its marks. Of a window that has been looked at before, only what has changed since.
/// </summary>
sealed class Filled
{
    /// <summary>In a message; the whole difference is seen after renewing.</summary>
    const int MostLines = 30;

    /// <summary>What goes without saying of a node that is in no file.</summary>
    static readonly string[] usual = ["shown", "", "100%", $"{CanvasLook.Plain}", "enabled", "off"];

    readonly List<string> lines = [];
    readonly Dictionary<Node, string[]> known = [];
    readonly Package[] files = [Packed.Open("pkg_ui_panel"), Packed.Open("pkg_ui_control")];

    public void Read(string name, List<Node> shown)
    {
        lines.Add(name);
        foreach (var screen in shown.Where(screen => name.StartsWith(screen.Name) || !Tour.Passes(screen)))
            Read(screen, FileOf(screen), screen.Name);
    }

    /// <summary>What differs from the kept file, in words.</summary>
    public IEnumerable<string> Differences(string group)
    {
        string file = FileOf(group);
        var gone = WithScreens(File.Exists(file) ? File.ReadLines(file) : []).ToList();
        var come = WithScreens(lines).Where(line => !gone.Remove(line)).ToList();
        string[] all = [.. gone.Select(line => $"- {line}"), .. come.Select(line => $"+ {line}")];
        return all is [] ? [] : all.Take(MostLines).Append($"{all.Length} lines differ from {file}. If that is right: ./test --renew {group}");
    }

    /// <summary>Writes the kept files anew.</summary>
    /// <param name="wanted">Parts of the names of groups; none for all.</param>
    public static int Renew(string[] wanted)
    {
        var groups = Samples.Groups.Where(group => wanted is [] || Array.Exists(wanted, group.Name.Contains)).ToList();
        Log.Least = LogLevel.Error;
        foreach (var group in groups)
        {
            using var game = group.Start(DeviceLanguage.English, window: null);
            var filled = new Filled();
            new Tour(game, [Tour.Narrow, Tour.Wide], filled.Read).Take(group);
            File.WriteAllLines(FileOf(group.Name), filled.lines);
            Console.WriteLine(FileOf(group.Name));
        }
        return groups.Count > 0 ? 0 : 1;
    }

    static string FileOf(string group) => Path.Combine(Pictures.Root(), "tests", "screens", "filled", $"{group}.txt");

    static IEnumerable<string> WithScreens(IEnumerable<string> lines)
    {
        string screen = "";
        foreach (string line in lines)
            if (line.StartsWith(' ')) yield return $"{screen}:{line[1..]}";
            else screen = line;
    }

    void Read(Node node, Node? file, string path)
    {
        var children = node.Children.Select((child, place) => (Node: child, File: FileOf(child, place, file))).ToList();
        string news = string.Join(", ", children.Select(child => News(child.Node, child.File)).Where(words => words != ""));
        if (news != "") lines.Add($"  {path}: {news}");
        foreach (var child in children)
            if (child.Node.Active) Read(child.Node, child.File, $"{path}/{child.Node.Name}");
    }

    string News(Node node, Node? file)
    {
        string[] before = known.GetValueOrDefault(node) ?? (file is null ? usual : [.. Say(file)]);
        string[] now = known[node] = node.Active ? [.. Say(node)] : ["hidden", .. before.Skip(1)];
        string[] news = [.. now.Except(before)];
        return news is [] ? "" : $"{node.Name} {string.Join(' ', news)}";
    }

    /// <summary>What a file says of a child: at the same place, as a control of that name, or as the cell of a list.</summary>
    Node? FileOf(Node child, int place, Node? parent) =>
        parent?.Children.ElementAtOrDefault(place) is { } same && same.Name == child.Name ? same
            : parent?.Find(child.Name) ?? FileOf(child) ?? (parent?.Get<CellLayout>() is null ? null : parent.Children.FirstOrDefault());

    Node? FileOf(Node node)
    {
        string name = node.Get<BaseUI>() is { } screen && UIManager.GetUIDefineAttribute(screen.UIType) is { } row ? row.PrefabName : node.Name;
        return Array.Find(files, package => package.Contains(name))?.Load<Node>(name);
    }

    static IEnumerable<string> Say(Node node) => node.Components.SelectMany(Say).Prepend(node.Active ? "shown" : "hidden");

    static IEnumerable<string> Say(Component part)
    {
        if (part is Widget widget) yield return $"{widget.Look}";
        if (part is Label label) yield return $"\"{WordsOf(label).ReplaceLineEndings("\\n")}\"";
        if (part is Picture picture) yield return $"{picture.Texture?.Name}";
        if (part is Sprite sprite)
        {
            yield return sprite.SpriteName;
            yield return $"{sprite.FillAmount * 100:0}%";
        }
        if (part is Button button) yield return button.Interactive ? "enabled" : "disabled";
        if (part is Toggle toggle) yield return toggle.Value ? "on" : "off";
        if (part is ModelView { Figure: { } figure }) yield return figure.Name;
    }

    /// <summary>A file's own label hasn't woken, and so isn't translated yet.</summary>
    static string WordsOf(Label label) => !label.Node.ActiveInTree && label.Node.Get<UILabelText>() is { id: not "" } own
        ? Game.GetL18NString(int.Parse(own.id, CultureInfo.InvariantCulture)) : label.LastingText();
}
