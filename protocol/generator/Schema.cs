namespace Generator;

/// <summary>One schema file: the messages of one block of numbers.</summary>
public sealed class Schema(string path)
{
    public readonly string Path = path;
    public readonly List<string> Imports = [];
    public readonly List<Message> Messages = [];

    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);
}

/// <summary>A message, or a record that travels inside messages.</summary>
public sealed class Message(string name, string comment, Place place)
{
    public readonly string Name = name;
    public readonly string Comment = comment;
    public readonly Place Place = place;
    public readonly List<Field> Fields = [];
    public int Id;
}

/// <summary>One field of a message, and where its schema declares it.</summary>
public sealed class Field(string name, string type, bool repeated, int number, string comment, Place place)
{
    public readonly string Name = name;
    public readonly string Type = type;
    public readonly bool Repeated = repeated;
    public readonly int Number = number;
    public readonly string Comment = comment;
    public readonly Place Place = place;

    public bool IsRecord => Type is not ("int32" or "int64" or "string");
}

/// <summary>A place in a schema file; line and column count from 1.</summary>
public readonly struct Place(string path, int line, int column)
{
    public readonly string Path = path;
    public readonly int Line = line;
    public readonly int Column = column;
}

/// <summary>A mistake in a schema, told to whoever builds.</summary>
public sealed class Mistake(Place place, string text) : Exception(text)
{
    public readonly Place Place = place;
}
