namespace Engine;

/// <summary>A template that can't be: which file, which line and what is wrong with it.</summary>
public sealed class TemplateException(string file, int line, string message) : Exception(message)
{
    public string File { get; } = file;
    public int Line { get; } = line;

    public override string ToString() => $"{File}({Line}): {Message}";
}
