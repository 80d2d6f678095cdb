namespace Builder;

/// <summary>A source that can't be built: which file, which line (0 for the whole file) and what is wrong with it.</summary>
public sealed class SourceException(string file, int line, string message) : Exception(message)
{
    public string File { get; } = file;
    public int Line { get; } = line;
}
