using System.Diagnostics;
using Builder;
using Engine;
using Engine.Hardware;
using Engine.UI;

namespace Tests.Pages;

/// <summary>Shows a screen or control in a window, and builds it anew whenever one of its files is saved.</summary>
sealed class Show(string name)
{
    const double secondsBetweenLooks = .2;

    readonly Stopwatch watch = Stopwatch.StartNew();
    Node? page;
    DateTime built;
    double frameBegan, nextLook;
    bool good;

    /// <param name="name">Of the file, without its folder.</param>
    /// <param name="picture">Where to keep a picture instead of waiting for the window to be closed.</param>
    /// <param name="width">Of the window, whose height follows.</param>
    public static int Run(string name, string? picture, int width = 1334)
    {
        if (Screens.SampleShow.Find(name) is var (group, sample)) return Screens.SampleShow.Run(group, sample, picture, width);
        Runtime.Start(RealDevices.Open(name, width, width * 750 / 1334, fits: picture is null));
        PageFiles.OpenArt();
        var parent = Backdrop();
        var show = new Show(name);
        while (!Runtime.Quitting && (picture is null || Clock.Frame < 20)) show.Frame(parent);
        if (picture is not null)
        {
            using var shot = Pictures.Of(((WindowPainter)Runtime.Devices.Painter).Capture());
            Pictures.Write(shot, picture);
        }
        Runtime.Stop();
        RealDevices.Close();
        return show.good ? 0 : 1;
    }

    /// <summary>The road at dusk, in the shade; gives the node for what is shown in front of it.</summary>
    static Node Backdrop()
    {
        var root = new Node("UIRoot") { Layer = Layers.Of("UI") }.Add<UIRoot>().Node;
        var world = root.AddWidget<Picture>("World");
        (world.Texture, world.Size) = (PageArt.Load("world"), new(1334, 750));
        world.Node.Add<Stretch>().KeepShape = true;
        var shade = root.AddWidget<Solid>("Shade");
        shade.Colour = Colour.Parse("0B131A9E");
        shade.Node.Add<Stretch>();
        return root.AddChild("Pages").Add<Panel>().Node;
    }

    void Frame(Node parent)
    {
        if (Clock.RealTime >= nextLook)
        {
            nextLook = Clock.RealTime + secondsBetweenLooks;
            if (PageFiles.LastSaved is var saved && saved > built) Build(parent, saved);
        }
        double now = watch.Elapsed.TotalSeconds;
        Runtime.Frame((float)(now - frameBegan));
        frameBegan = now;
    }

    void Build(Node parent, DateTime saved)
    {
        page?.DestroyNow();
        (built, good) = (saved, true);
        try { page = PageFiles.Build(name, parent); }
        catch (Exception e) when (e is TemplateException or SourceException)
        {
            string fault = e is SourceException source ? $"{source.File}({source.Line}): {source.Message}" : e.ToString()!;
            Console.Error.WriteLine(fault);
            var label = parent.AddWidget<Label>("Fault");
            (label.Plain, label.Width, label.Text) = (true, 1100, fault);
            (page, good) = (label.Node, false);
        }
    }
}
