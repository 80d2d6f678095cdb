using System.Numerics;
using Engine;

namespace Builder;

/// <summary>Draws pieces into a shape. Paints that are given count; those that a piece brings fill the gaps.</summary>
public sealed class PieceMaker(PieceBook book, Shape shape, Dictionary<string, Paint> paints, Skeleton? skeleton = null)
{
    string bones = "";

    public void Draw(string name, Line asked)
    {
        bones = skeleton?.Names[0] ?? "";
        Use(name, asked);
    }

    /// <summary>A piece within a piece moves with the same bones, unless it names its own.</summary>
    void Use(string name, Line asked)
    {
        var outer = shape.Place;
        var place = Matrix4x4.Identity;
        foreach (var line in book.Find(name, asked))
            switch (line.First)
            {
                case "on": bones = string.Join(' ', line.Words[1..]!); break;
                case "paint": line.ReadPaints(paints, keepKnown: true); break;
                case "smooth": shape.Crease = line.Number(1, "The angle"); break;
                case "shade": (shape.Low, shape.High) = (line.Number(1, "The lower light"), line.Number(2, "The upper light")); break;
                case "sway": Sway(line); break;
                case "lamp":
                    shape.Lamps.Add((Vector3.Transform(line.Point(1, "The lamp"), place * outer), line.Number(4, "How far it reaches"), line.Paint(5, "Its colour").Colour));
                    break;
                case "place":
                    int next = 1;
                    place = ShapeLine.ReadPlace(line, ref next);
                    break;
                case "use":
                    shape.Place = place * outer;
                    string mine = bones;
                    Use(line.Word(1, "The piece"), line);
                    (shape.Place, bones) = (outer, mine);
                    break;
                default: Repeat(line, place, outer); break;
            }
        (shape.Crease, shape.Low, shape.High, shape.Place) = (42, .72f, 1.06f, outer);
        if (skeleton is null) shape.Extra = static _ => default;
    }

    /// <summary>Cloth below a height moves in the wind, more with every metre.</summary>
    void Sway(Line line)
    {
        float top = line.Number(1, "The height where it hangs"), more = line.Number(2, "The sway for each metre");
        shape.Extra = point => Extra.Sway((top - point.Y) * more);
    }

    /// <summary>"row COUNT X Y Z" repeats a shape in steps, "both" mirrors it.</summary>
    void Repeat(Line line, Matrix4x4 place, Matrix4x4 outer)
    {
        var (count, step) = (1, Vector3.Zero);
        if (line.First == "row")
        {
            (count, step) = (line.Whole(1, "How many"), line.Point(2, "The step"));
            line = line.From(5);
        }
        bool both = line.First == "both";
        if (both) line = line.From(1);
        for (int i = 0; i < count; i++)
            for (int side = 0; side < (both ? 2 : 1); side++)
            {
                var mirror = side == 1 ? Matrix4x4.CreateScale(-1, 1, 1) : Matrix4x4.Identity;
                shape.Place = Matrix4x4.CreateTranslation(step * i) * place * mirror * outer;
                if (skeleton is not null) shape.Extra = BoneStack.Read(line, skeleton, bones.Replace('*', side == 1 ? 'L' : 'R'));
                Shapes.Draw(shape, new(line, paints));
            }
        shape.Place = outer;
    }
}
