using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Engine;
using SkiaSharp;

namespace Tests.Pages;

/// <summary>Keeps a sheet of views of a map, each with a traveller in its middle.</summary>
static class MapSheet
{
    const int width = 960, height = 540, columns = 2, framesToSettle = 4;
    const float lookHeight = 1.3f;

    /// <summary>x, z, yaw, pitch and distance, as the game's camera has them unless a view says otherwise.</summary>
    static readonly float[] usual = [0, 0, 20, 48, 12];

    /// <param name="views">Each is "X,Z[,YAW,PITCH,DISTANCE]", or the name of the map's picture.</param>
    public static int Run(string map, string file, string[] views)
    {
        using var window = new TestWindow(width, height);
        var package = OpenMap(map);
        var traveller = Open("pkg_role_player").Load<Node>("JianDun_M_1")!.Copy();
        var camera = new Node("camera").Add<Camera>();
        using var sheet = new SKBitmap(width * columns, height * ((views.Length + columns - 1) / columns));
        using var canvas = new SKCanvas(sheet);
        for (int i = 0; i < views.Length; i++)
        {
            using var picture = views[i].Contains(',') ? Look(views[i]) : Pixels(package.Load<Texture>(views[i])!);
            var place = SKRect.Create(i % columns * width, i / columns * height, height * picture.Width / picture.Height, height);
            canvas.DrawBitmap(picture, place, new SKSamplingOptions(SKFilterMode.Linear));
        }
        using var png = sheet.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, png.ToArray());
        return 0;

        SKBitmap Look(string view)
        {
            float[] said = [.. view.Split(',').Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
            float[] all = [.. said, .. usual[said.Length..]];
            traveller.Position = new(all[0], Stage.Land!.HeightAt(all[0], all[1]) ?? 0, all[1]);
            camera.Node.LocalAngles = new(all[3], all[2], 0);
            camera.Subject = traveller.Position + Vector3.UnitY * lookHeight;
            camera.Node.Position = camera.Subject.Value - camera.Node.Forward * all[4];
            for (int frame = 0; frame < framesToSettle; frame++) Runtime.Frame(.3f);
            Console.WriteLine($"{view}: {window.Painter.WorldEffort} draws and triangles");
            return window.Picture();
        }
    }

    public static Package Open(string name) => Package.Open(Path.Combine(AppContext.BaseDirectory, "dud", name + ".dud"))!;

    /// <summary>Loads a map like Scene_RiChu without a game, with all that the game would stream.</summary>
    public static Package OpenMap(string map)
    {
        var package = Open(map.ToLowerInvariant().Replace("scene_", "pkg_scenefile_"));
        var load = Scenes.Load(map);
        Frames.Until(() => load.Done);
        foreach (var element in package.LoadAll<TextAsset>().SelectMany(cell => XElement.Parse(cell.Text).Elements()))
        {
            var entry = new DynamicLoadXMLData();
            entry.Load(element);
            package.Load<Node>(entry.prefabName)!.Copy().Place(entry.position, Rotations.FromAngles(entry.rotation), entry.scale);
        }
        return package;
    }

    static SKBitmap Pixels(Texture texture)
    {
        var bitmap = new SKBitmap(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        texture.Pixels!.CopyTo(bitmap.GetPixelSpan());
        return bitmap;
    }
}
