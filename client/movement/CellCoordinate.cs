public partial class SimpleWorld
{
    /// <summary>One cell of the walkable ground: its place along x, then along z.</summary>
    public readonly record struct CellCoordinate(int row, int column)
    {
        public CellCoordinate(int value) : this(value, value) { }

        public bool IsEqual(CellCoordinate other) => this == other;

        public string GetString() => $"[row:{row},column:{column}]";
    }
}
