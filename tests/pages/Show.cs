using Builder;
using Engine;
using Engine.Raylib;
using Engine.UI;
using SkiaSharp;

namespace Tests.Pages;

/// <summary>Shows a screen or control in a window and builds it anew whenever one of its files is saved.</summary>
static class Show
{
    /// <param name="picture">Where to keep a picture instead of waiting for the window to be closed.</param>
    public static int Run(string name, string? picture)
    {
        Runtime.Start(RaylibDevices.Open(name, 1334, 750));
        PageFiles.OpenArt();
        var root = new Node("UIRoot").Add<UIRoot>();
        root.Node.SetLayer(Layers.Of("UI"));
        var world = root.Node.AddChild("World").Add<Picture>();
        (world.Texture, world.Size) = (PageArt.Load("world"), new(1334, 750));
        (world.Node.Add<Stretch>().KeepShape, root.Node.AddWidget<Solid>("Mask").Node.Add<Stretch>().Enabled) = (true, true);
        root.Node.Find("Mask")!.Get<Solid>()!.Colour = Colour.Parse("0B131A9E");
        Node? page = null;
        var (built, nextLook) = (DateTime.MinValue, 0.0);
        var watch = System.Diagnostics.Stopwatch.StartNew();
        double last = 0;
        bool good = false;
        while (!Runtime.Quitting)
        {
            if (Clock.RealTime >= nextLook && PageFiles.LastSaved is var saved && saved > built)
            {
                (built, good) = (saved, true);
                page?.DestroyNow();
                try { page = PageFiles.Build(name, root.Node); }
                catch (Exception e) when (e is TemplateException or SourceException)
                {
                    string fault = e is SourceException source ? $"{source.File}({source.Line}): {source.Message}" : e.ToString()!;
                    Console.Error.WriteLine(fault);
                    (page, good) = (Say(root.Node, fault), false);
                }
            }
            if (Clock.RealTime >= nextLook) nextLook = Clock.RealTime + .2;
            double now = watch.Elapsed.TotalSeconds;
            Runtime.Frame((float)(now - last));
            last = now;
            if (picture is null || Clock.Frame < 20) continue;
            Keep(((RaylibPainter)Runtime.Devices.Painter).Capture(), picture);
            break;
        }
        Runtime.Stop();
        RaylibDevices.Close();
        return good ? 0 : 1;
    }

    static Node Say(Node root, string fault)
    {
        var label = root.AddChild("Fault").Add<Label>();
        (label.Plain, label.Width, label.Text) = (true, 1100, fault);
        return label.Node;
    }

    static void Keep(Texture shot, string file)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(shot.Width, shot.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        shot.Pixels!.CopyTo(bitmap.GetPixelSpan());
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, data.ToArray());
    }
}
