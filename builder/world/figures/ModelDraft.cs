namespace Builder;

/// <summary>
/// A model while its lines are read. "model NAME" starts it; "like OTHER" takes over everything from another model of the
/// file; "bones SKELETON SCALE", "moves ANIMATOR", "pieces ...", "paints NAME PAINT ...", "capsule RADIUS HEIGHT",
/// "head SIZE" for a head that is larger or smaller than usual.
/// </summary>
public sealed class ModelDraft(string name, Line line)
{
    public string Name { get; } = name;
    public Line Line { get; } = line;
    public (string Name, float Scale, Line Line)? Bones { get; private set; }
    public (string Name, Line Line)? Moves { get; private set; }
    public (float Radius, float Height) Capsule { get; private set; }
    public float Head { get; private set; } = 1;
    public List<(string Name, Line Line)> Pieces { get; private set; } = [];
    public Dictionary<string, Paint> Paints { get; private set; } = [];

    public void Add(Line line, IReadOnlyDictionary<string, ModelDraft> others)
    {
        switch (line.First)
        {
            case "like":
                string other = line.Word(1, "The other model");
                Copy(others.GetValueOrDefault(other) ?? throw line.Wrong($"No model above is called {other}."));
                break;
            case "bones": Bones = (line.Word(1, "The skeleton"), line.Count > 2 ? line.Number(2, "The scale") : 1, line); break;
            case "head": Head = line.Number(1, "The size"); break;
            case "moves": Moves = (line.Word(1, "The animator"), line); break;
            case "capsule": Capsule = (line.Number(1, "The radius"), line.Number(2, "The height")); break;
            case "pieces":
                Pieces = [];
                for (int i = 1; i < line.Count; i++) Pieces.Add((line.Words[i], line));
                break;
            case "paints": line.ReadPaints(Paints); break;
            default: throw line.Wrong($"A model has no {line.First}; it has like, bones, head, moves, capsule, pieces and paints.");
        }
    }

    void Copy(ModelDraft other)
    {
        Bones = other.Bones;
        Head = other.Head;
        Moves = other.Moves;
        Capsule = other.Capsule;
        Pieces = other.Pieces;
        Paints = new(other.Paints);
    }
}
