namespace Builder;

/// <summary>Pieces by name: lists of shapes that figures, buildings and plants are put together from.</summary>
public sealed class PieceBook
{
    readonly Dictionary<string, List<Line>> pieces = [];

    /// <summary>Takes over the pieces of the given files; every other kind of entry is left to its own reader.</summary>
    public PieceBook(IEnumerable<Source> sources)
    {
        foreach (var source in sources)
        {
            List<Line>? piece = null;
            foreach (var line in Line.Read(source))
            {
                if (line.First == "piece")
                {
                    string name = line.Word(1, "The piece's name");
                    if (!pieces.TryAdd(name, piece = [])) throw line.Wrong($"The piece {name} is there already.");
                }
                else if (piece is null) throw line.Wrong("A file of pieces starts with: piece NAME.");
                else piece.Add(line);
            }
        }
    }

    public IReadOnlyList<Line> Find(string name, Line asked) =>
        pieces.GetValueOrDefault(name) ?? throw asked.Wrong($"No piece is called {name}.");
}
