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
        foreach (var line in book.Find(name, asked).Select(ForThisMesh).OfType<Line>())
            switch (line.First)
            {
                case "on": bones = string.Join(' ', line.Words[1..]!); break;
                case "paint": line.ReadPaints(paints, keepKnown: true); break;
                case "smooth": shape.Crease = line.Number(1, "The angle"); break;
                case "shade": (shape.Low, shape.High) = (line.Number(1, "The lower light"), line.Number(2, "The upper light")); break;
                case "eyes": shape.Shown = line.Is(1, "open") ? Finish.Awake : line.Is(1, "shut") ? Finish.Asleep : Finish.None; break;
                case "sway": Sway(line); break;
                case "girth": Girth(line); break;
                case "lamp":
                    shape.Lamps.Add(new(Vector3.Transform(line.Point(1, "The lamp"), place * outer),
                        line.Number(4, "How far it reaches"), line.Paint(5, "Its colour").Colour));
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
        shape.Crease = 42;
        shape.Low = .72f;
        shape.High = 1.06f;
        shape.Place = outer;
        shape.Shown = Finish.None;
        if (skeleton is null) shape.Extra = static _ => default;
    }

    /// <summary>"close" before a line keeps it for close views, "coarse" for the others, "near" for all but the far ones.</summary>
    Line? ForThisMesh(Line line)
    {
        bool? wanted = line.First switch { "close" => shape.IsClose, "coarse" => !shape.IsClose, "near" => shape.Detail >= 1, _ => null };
        if (wanted is null) return line;
        line.Word(1, "The shape");
        return wanted.Value ? line.From(1) : null;
    }

    /// <summary>"girth BONE WIDTH DEPTH" makes all that moves with a bone slimmer or stouter, whichever piece it comes from.</summary>
    void Girth(Line line)
    {
        string name = line.Word(1, "The bone");
        foreach (char side in "LR")
        {
            int bone = skeleton?.Find(name.Replace('*', side)) ?? -1;
            if (bone < 0) throw line.Wrong($"No bone is called {name}.");
            shape.Girths[bone] = new(line.Number(2, "The width"), 1, line.Number(3, "The depth"));
        }
    }

    /// <summary>Cloth below a height moves in the wind, more with every metre.</summary>
    void Sway(Line line)
    {
        float top = line.Number(1, "The height where it hangs"), more = line.Number(2, "The sway for each metre");
        shape.Extra = point => Extra.Sway((top - point.Y) * more);
    }

    /// <summary>"row COUNT X Y Z" repeats a shape in steps, "ring COUNT" round the upright, "both" mirrors it.</summary>
    void Repeat(Line line, Matrix4x4 place, Matrix4x4 outer)
    {
        var (count, step, turn) = (1, Vector3.Zero, 0f);
        if (line.First == "row")
        {
            (count, step) = (line.Whole(1, "How many"), line.Point(2, "The step"));
            line = line.From(5);
        }
        else if (line.First == "ring")
        {
            count = line.Whole(1, "How many");
            (turn, line) = (MathF.Tau / count, line.From(2));
        }
        bool both = line.First == "both";
        if (both) line = line.From(1);
        if (!Shapes.IsMark(line.First)) shape.NewBacking();
        for (int i = 0; i < count; i++)
            for (int side = 0; side < (both ? 2 : 1); side++)
            {
                var mirror = side == 1 ? Matrix4x4.CreateScale(-1, 1, 1) : Matrix4x4.Identity;
                shape.Place = Matrix4x4.CreateTranslation(step * i) * Matrix4x4.CreateRotationY(turn * i) * place * mirror * outer;
                if (skeleton is not null) shape.Extra = BoneStack.Read(line, skeleton, bones.Replace('*', side == 1 ? 'L' : 'R'));
                Shapes.Draw(shape, new(line, paints));
            }
        shape.Place = outer;
    }
}
