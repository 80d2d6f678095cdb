using System.Globalization;
using System.Numerics;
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
        var package = Packed.OpenMap(map);
        var traveller = Packed.Open("pkg_role_player").Load<Node>("JianDun_M_1")!.Copy();
        var camera = new Node("camera").Add<Camera>();
        using var sheet = new SKBitmap(width * columns, height * ((views.Length + columns - 1) / columns));
        using var canvas = new SKCanvas(sheet);
        for (int i = 0; i < views.Length; i++)
        {
            using var picture = views[i].Contains(',') ? Look(views[i]) : Pictures.Of(package.Load<Texture>(views[i])!);
            var place = SKRect.Create(i % columns * width, i / columns * height, height * picture.Width / picture.Height, height);
            canvas.DrawBitmap(picture, place, new SKSamplingOptions(SKFilterMode.Linear));
        }
        Pictures.Write(sheet, file);
        return 0;

        SKBitmap Look(string view)
        {
            float[] said = [.. view.Split(',').Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
            float[] all = [.. said, .. usual[said.Length..]];
            traveller.Position = new(all[0], Stage.Land!.HeightAt(all[0], all[1]) ?? 0, all[1]);
            camera.Node.LocalAngles = new(all[3], all[2], 0);
            (camera.Subject, camera.Followed) = (traveller.Position + Vector3.UnitY * lookHeight, traveller);
            camera.Node.Position = camera.Subject.Value - camera.Node.Forward * all[4];
            for (int frame = 0; frame < framesToSettle; frame++) Runtime.Frame(.3f);
            Console.WriteLine($"{view}: {window.Painter.WorldEffort} draws and triangles");
            return window.Picture();
        }
    }
}
