/*
 * Checks the built files of all screens and controls in two ways: that classes which name children
 * find them, and that nothing with words stands beside a window that opens with a scaling effect.
 * Both tests gather every fault before they assert, so one run lists them all.
 */
using System.Reflection;
using Engine;
using Engine.UI;

namespace Tests.Pages;

/// <summary>Screens and controls name the children they need; their files must have them.</summary>
public class RoleTests
{
    /// <summary>
    /// xUnit makes a new instance for each test, so the list starts empty.
    /// </summary>
    readonly List<string> faults = [];

    [Fact]
    public void Every_class_finds_the_children_that_it_names()
    {
        Runtime.Start(new Devices());
        // The shelf is inactive, so searches below must ask for inactive nodes too.
        var files = PageFiles.All.ToDictionary(f => f, f => PageFiles.Compile(f).Build(new Node("shelf") { Active = false }));
        var named = typeof(Game).Assembly.GetTypes().Where(t => !t.IsAbstract && Children.AreNamedBy(t)).ToHashSet();
        var seen = new HashSet<Type>();
        // A class can meet its file in four ways: a row in the screen table, a file of its own
        // name, a Control attribute, or a component in a file. Each meeting is checked, since one
        // class may serve several files.
        foreach (var row in UIDefineAttribute.Rows.Values)
            if (row.ClassType is { } type) Check(type, row.PrefabName);
        foreach (var type in named)
            if (Find(type.Name) is { } own) Look(type, own);
        foreach (var type in named)
            foreach (var control in type.GetCustomAttributes<ControlAttribute>()) Check(type, control.Name);
        foreach (var component in files.Values.SelectMany(f => f.GetAllBelow<Component>(inactiveToo: true)))
            if (named.Contains(component.GetType())) Look(component.GetType(), component.Node);
        // A class that was never looked at would pass unchecked, so it counts as a fault itself.
        faults.AddRange(named.Except(seen)
            .Select(t =>
                $"{t.Name} names children, but no file is known for it: give it one of its own name, "
                + $"a row in the screen table, [Control(\"file\")], or its element in a file."));
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        // Without a match the default pair has a null Value, so this gives null instead of
        // throwing.
        Node? Find(string name) => files.FirstOrDefault(f => Path.GetFileNameWithoutExtension(f.Key) == name).Value;

        void Check(Type type, string name)
        {
            if (Find(name) is { } node) Look(type, node);
            else faults.Add($"{type.Name} is shown by {name}.xml, which doesn't exist.");
        }

        void Look(Type type, Node node)
        {
            seen.Add(type);
            faults.AddRange(Children.Faults(type, node));
        }
    }

    [Fact]
    public void Words_and_buttons_appear_with_their_window_not_before_it()
    {
        Runtime.Start(new Devices());
        var screens = UIDefineAttribute.Rows.Values.Select(row => row.PrefabName).ToHashSet();
        foreach (string file in PageFiles.All.Where(file => screens.Contains(Path.GetFileNameWithoutExtension(file))))
        {
            var page = PageFiles.Compile(file).Build(new Node("shelf") { Active = false });
            // Skips pages without the effect, and those where it sits on the page itself, as then
            // nothing can stand beside it.
            if (page.GetBelow<SubPanelScalEffect>(inactiveToo: true)?.Node is not { } window || window == page) continue;
            foreach (var beside in window.Parent!.Children)
                if (beside != window && beside.GetBelow<Label>(inactiveToo: true) is not null) faults.Add($"{file}: {beside.Name}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
