/*
 * Photographs screens by sending a Tour through each chosen group's game, once per language and
 * shape. Draw clears the old pictures and starts the two games; the tour calls back to Photograph,
 * which writes a picture and notes its file, and Sheet then lays up to nine of these on a page.
 * The faults that the tours give back are added up and decide the exit code.
 */
using SkiaSharp;

namespace Tests.Screens;

/// <summary>
/// Leaves two pictures of every screen and page in build/screens, Chinese at 16:9 and English at 4:3, and contact sheets of
/// each feature's beside them.
/// </summary>
static class Gallery
{
    const int Columns = 3, Rows = 3, CellWidth = 640, Caption = 24;

    static readonly string folder = Path.Combine(Pictures.Root(), "build", "screens");

    /// <param name="wanted">A part of the name of a class of samples; empty for all.</param>
    public static int Run(string wanted)
    {
        var groups = Samples.Groups.Where(group => group.Name.Contains(wanted, StringComparison.OrdinalIgnoreCase)).ToList();
        if (groups.Count == 0) Console.Error.WriteLine($"There are only {string.Join(", ", Samples.Groups.Select(group => group.Name))}.");
        Engine.Log.Least = Engine.LogLevel.Error;
        int faults = groups.Sum(Draw);
        return groups.Count == 0 || faults > 0 ? 1 : 0;
    }

    static int Draw(Samples group)
    {
        string own = Directory.CreateDirectory(Path.Combine(folder, group.Name)).FullName;
        // This comes before both languages, since clearing in the inner Draw would delete the
        // first one's pictures. The folder of the sheets exists by now, as CreateDirectory makes
        // parents too.
        foreach (string old in Directory.GetFiles(own).Concat(Directory.GetFiles(folder, $"{group.Name}-*"))) File.Delete(old);
        return Draw(group, own, DeviceLanguage.ChineseSimplified, "zh", Tour.Wide)
            + Draw(group, own, DeviceLanguage.English, "en", Tour.Narrow);
    }

    static int Draw(Samples group, string own, DeviceLanguage language, string tag, Tour.Shape shape)
    {
        Server.Words.ReadsChinese = () => language == DeviceLanguage.ChineseSimplified;
        var window = new TestWindow(shape.Width, shape.Height) { Blind = true };
        using var game = group.Start(language, window);
        var files = new List<string>();
        var faults = new Tour(game, [shape], Photograph).Take(group);
        // Photograph fills files while the tour runs, so the sheets can only come after it.
        foreach (var (number, sheet) in files.Chunk(Columns * Rows).Index())
            Console.WriteLine(Sheet(sheet, shape, Path.Combine(folder, $"{group.Name}-{tag}-{number + 1}.jpg")));
        foreach (string fault in faults) Console.Error.WriteLine($"  {fault}");
        return faults.Count;

        void Photograph(string name, List<Engine.Node> shown)
        {
            // Blind goes off before the frames that lead up to the picture, and on again for the
            // rest of the tour.
            window.Blind = false;
            game.Frames();
            using var picture = window.Picture();
            window.Blind = true;
            files.Add(Pictures.Write(picture, Path.Combine(own, $"{name}-{tag}.jpg")));
        }
    }

    static string Sheet(string[] files, Tour.Shape shape, string path)
    {
        // A cell is 360 high for a window of 1280 by 720. Rows round up: 7 files take (7 + 2) / 3
        // = 3.
        int height = CellWidth * shape.Height / shape.Width;
        int rows = (files.Length + Columns - 1) / Columns;
        using var sheet = new SKBitmap(Math.Min(files.Length, Columns) * CellWidth, rows * (height + Caption));
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont { Size = 16 };
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.Clear(SKColors.Black);
        foreach (var (place, file) in files.Index())
        {
            using var picture = SKImage.FromEncodedData(file);
            // With a height of 360, place 4 is column 1 of row 1: left is 640 and top 384 + 24 =
            // 408, which leaves the caption its strip above.
            float left = place % Columns * CellWidth, top = place / Columns * (height + Caption) + Caption;
            var room = SKRect.Create(left, top, CellWidth - 4, height).AspectFit(new(picture.Width, picture.Height));
            canvas.DrawImage(picture, room, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.DrawText(Path.GetFileNameWithoutExtension(file), room.Left, top - 6, SKTextAlign.Left, font, ink);
        }
        return Pictures.Write(sheet, path);
    }
}
