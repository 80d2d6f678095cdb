/*
 * Turns one line of a recipe into geometry. Draw looks up the line's first word in a table, and
 * the method found there reads the rows after the colon and passes them to a builder of Shape; the
 * marks go through Marks instead. Rows rejects a row shorter than the least count it is given, so
 * columns below that count are indexed directly and later ones need Or with a default. Loft, tube,
 * shell, lock, plate and sheet make one shape from all their rows, while the others here make one
 * shape per row.
 */
using System.Numerics;

namespace Builder;

/// <summary>The shapes that a piece can use, by the word that starts their line.</summary>
public static class Shapes
{
    static readonly Dictionary<string, Action<Shape, ShapeLine>> all = new()
    {
        ["loft"] = Loft,
        ["tube"] = Tube,
        ["ball"] = Ball,
        ["box"] = Box,
        ["plate"] = Plate,
        ["sheet"] = Sheet,
        ["shell"] = Shell,
        ["lock"] = Lock,
        ["patch"] = Marks.Patch,
        ["stroke"] = Marks.Stroke,
        ["spot"] = Marks.Spot,
        ["roof"] = Roof,
        ["arch"] = Arch,
        ["awning"] = Awning,
        ["carpet"] = Carpet,
        ["leaves"] = Leaves,
        ["blades"] = Blades,
        ["stone"] = Stone,
    };

    /// <summary>
    /// PieceMaker calls NewBacking before every shape that is not a mark, so a new mark needs its
    /// word both here and in the table.
    /// </summary>
    public static bool IsMark(string word) => word is "patch" or "stroke" or "spot";

    public static void Draw(Shape shape, ShapeLine line)
    {
        if (!all.TryGetValue(line.Line.First, out var draw))
            throw line.Line.Wrong($"No shape is called {line.Line.First}; there are {string.Join(", ", all.Keys)}.");
        var outer = shape.Place;
        // The line's own place applies first, then the one PieceMaker.Repeat has set; the old
        // place is put back for the next shape.
        shape.Place = line.Place * outer;
        draw(shape, line);
        shape.Place = outer;
    }

    static float Or(this float[] row, int place, float otherwise) => row.Length > place ? row[place] : otherwise;
    static Vector3 Point(this float[] row, int place = 0) => new(row[place], row[place + 1], row[place + 2]);

    /// <summary>
    /// Fills each row up to five numbers, so "0 .5" becomes 0, .5, .5, 0, 0: as deep as wide, and
    /// centred.
    /// </summary>
    static float[][] Rings(ShapeLine line) => Array.ConvertAll(line.Line.Rows(2, "height, half width, half depth, middle x, middle z"),
        r => new[] { r[0], r[1], r.Or(2, r[1]), r.Or(3, 0), r.Or(4, 0) });

    /// <summary>
    /// Needs rows of equal meaning by column, which is why callers fill in defaults before and
    /// build rings or points after.
    /// </summary>
    static float[][] Curved(Shape shape, ShapeLine line, float[][] rows) => line.Round ? Spline.Through(rows, shape.Steps) : rows;

    static void Loft(Shape shape, ShapeLine line) => shape.Loft(line.Paint, line.Sides(8),
        Array.ConvertAll(Curved(shape, line, Rings(line)), r => new Shape.Ring(r[0], r[1], r[2], r[3], r[4])), line.Second, line.Skew);

    static void Tube(Shape shape, ShapeLine line)
    {
        var rows = Array.ConvertAll(line.Line.Rows(4, "x, y, z, radius, how flat"), r => new[] { r[0], r[1], r[2], r[3], r.Or(4, 1) });
        shape.Tube(line.Paint, line.Sides(6), Array.ConvertAll(Curved(shape, line, rows), r => (r.Point(), r[3], r[4])), line.Second);
    }

    static void Shell(Shape shape, ShapeLine line) =>
        shape.Shell(line.Paint, line.Second, line.Sides(8), line.Several(Rings(line)), line.Arc, line.Folds);

    /// <summary>
    /// Columns beyond the fourth are cut off, and a single row is an error.
    /// </summary>
    static void Lock(Shape shape, ShapeLine line) => shape.Lock(line.Paint, line.Second,
        line.Several(Array.ConvertAll(line.Line.Rows(4, "degrees round, degrees up, distance, half width"), r => r[..4])));

    static void Ball(Shape shape, ShapeLine line)
    {
        int sides = line.Sides(10);
        // The radii in y and z each fall back to the one in x. Ten sides give 6 for the last
        // argument, four would give 2 and are raised to 3.
        foreach (var r in line.Line.Rows(4, "x, y, z, radius in x, y and z"))
            shape.Ball(line.Paint, r.Point(), new(r[3], r.Or(4, r[3]), r.Or(5, r[3])), sides, Math.Max(3, sides * 6 / 10));
    }

    static void Box(Shape shape, ShapeLine line)
    {
        foreach (var r in line.Line.Rows(6, "middle x, y, z, size x, y, z, bevel"))
            shape.Box(line.Paint, r.Point(), r.Point(3), line.Taper, r.Or(6, 0));
    }

    static void Plate(Shape shape, ShapeLine line) => shape.Plate(line.Paint, line.Number,
        Array.ConvertAll(line.Line.Rows(2, "x, y, z of the outline"), r => new Vector3(r[0], r[1], r.Or(2, 0))), line.Second);

    /// <summary>
    /// Rows run from the top down; without a second paint the cloth has no border.
    /// </summary>
    static void Sheet(Shape shape, ShapeLine line) => shape.Hanging(line.Paint,
        Array.ConvertAll(line.Line.Rows(4, "middle x, y, z, half width, bulge"), r => new Shape.Fold(r.Point(), r[3], r.Or(4, 0))),
        line.Second);

    static void Roof(Shape shape, ShapeLine line)
    {
        foreach (var r in line.Line.Rows(8, "middle x, y, z, width, depth, height, ridge, lifted corners"))
            shape.Roof(new(r.Point(), r[3], r[4], r[5], r[6], r[7]), line.Paint, line.Second ?? line.Paint);
    }

    static void Arch(Shape shape, ShapeLine line)
    {
        // The way's top lies at half width plus bend height: 1 and 2 put it at 3, below which the
        // wall's height should not fall.
        foreach (var r in line.Line.Rows(4, "half width, height where it starts to bend, height of the wall, half depth"))
            shape.Arch(line.Paint, line.Third, r[0], r[1], r[2], r[3]);
    }

    static void Awning(Shape shape, ShapeLine line)
    {
        foreach (var r in line.Line.Rows(4, "width, height at the back, depth, fall"))
            shape.Awning(line.Paint, line.Third, r[0], r[1], r[2], r[3]);
    }

    static void Carpet(Shape shape, ShapeLine line)
    {
        // With two paints the border and the edge share the second; with one, all three are alike.
        foreach (var r in line.Line.Rows(2, "width, depth"))
            shape.Carpet(line.Paint, line.Second ?? line.Paint, line.Third, r[0], r[1]);
    }

    static void Leaves(Shape shape, ShapeLine line)
    {
        foreach (var r in line.Line.Rows(8, "middle x, y, z, size x, y, z, size of a leaf, sway"))
            shape.Leaves(line.Paint, line.Third, r.Point(), r.Point(3), line.Sides(60), r[6], r[7]);
    }

    static void Blades(Shape shape, ShapeLine line)
    {
        foreach (var r in line.Line.Rows(3, "height, spread, width of a blade"))
            shape.Blades(line.Paint, line.Third, line.Sides(8), r[0], r[1], r[2]);
    }

    static void Stone(Shape shape, ShapeLine line)
    {
        // The number's fraction is dropped, and a line without one passes 0, as no default steps
        // in like with Sides.
        foreach (var r in line.Line.Rows(6, "middle x, y, z, size x, y, z"))
            shape.Stone(line.Paint, r.Point(), r.Point(3), (int)line.Number);
    }
}
