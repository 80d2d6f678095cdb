using System.Numerics;

namespace Builder;

/// <summary>
/// The part of a shape's line before the colon: the kind of shape, its paints, a number that each kind uses in its
/// own way, and where it goes.
/// </summary>
public sealed class ShapeLine
{
    readonly Paint[] paints;

    public ShapeLine(Line line, Dictionary<string, Paint> known)
    {
        Line = line;
        paints = Array.ConvertAll(line.Word(1, "The paint").Split('>'), name =>
            known.TryGetValue(name, out var paint) ? paint : throw line.Wrong($"No paint is called {name} here."));
        int place = 2;
        if (!line.Is(2, ":")
            && float.TryParse(line.Word(2, "A colon"), System.Globalization.CultureInfo.InvariantCulture, out float number))
            (Number, place) = (number, 3);
        while (true)
            if (line.Is(place, "taper")) Taper = Option();
            else if (line.Is(place, "skew")) Skew = Option();
            else if (line.Is(place, "folds")) Folds = (int)Option();
            else if (line.Is(place, "from")) Arc = Arc with { X = Option() };
            else if (line.Is(place, "to")) Arc = Arc with { Y = Option() };
            else if (line.Is(place, "round")) (Round, place) = (true, place + 1);
            else break;
        Place = ReadPlace(line, ref place);
        if (!line.Is(place, ":")) throw line.Wrong($"A colon belongs before {line.Word(place, "A colon")}.");

        float Option() => line.Number((place += 2) - 1, line.Words[place - 2]);
    }

    public Line Line { get; }
    public float Number { get; }
    public float Taper { get; } = 1;
    public float Skew { get; }
    public int Folds { get; }
    public Vector2 Arc { get; } = new(0, 360);

    /// <summary>In close views its outline is a curve through the rows.</summary>
    public bool Round { get; }

    public Matrix4x4 Place { get; }

    public Paint Paint => paints[0];
    public Paint? Second => paints.Length > 1 ? paints[1] : null;
    public Paint Third => paints[^1];

    public int Sides(int otherwise) => Number > 0 ? (int)Number : otherwise;

    /// <summary>The rows of a shape that runs from one to another.</summary>
    public float[][] Several(float[][] rows) => rows.Length > 1 ? rows : throw Line.Wrong($"A {Line.First} needs two rows at least.");

    /// <summary>Reads "at X Y Z", "turn X Y Z" (degrees), "size S", "stretch X Y Z" and "mirror", in any order.</summary>
    public static Matrix4x4 ReadPlace(Line line, ref int place)
    {
        const float degree = MathF.PI / 180;
        var (matrix, at) = (Matrix4x4.Identity, Vector3.Zero);
        for (; place < line.Count; place++)
            if (line.Is(place, "at")) at = Point(ref place);
            else if (line.Is(place, "turn"))
            {
                var turn = Point(ref place) * degree;
                matrix *= Matrix4x4.CreateRotationX(turn.X) * Matrix4x4.CreateRotationY(turn.Y) * Matrix4x4.CreateRotationZ(turn.Z);
            }
            else if (line.Is(place, "stretch")) matrix *= Matrix4x4.CreateScale(Point(ref place));
            else if (line.Is(place, "mirror")) matrix *= Matrix4x4.CreateScale(-1, 1, 1);
            else if (line.Is(place, "size")) matrix *= Matrix4x4.CreateScale(line.Number(++place, "The size"));
            else break;
        return matrix * Matrix4x4.CreateTranslation(at);

        Vector3 Point(ref int place)
        {
            var point = line.Point(place + 1, line.Words[place]);
            place += 3;
            return point;
        }
    }
}
