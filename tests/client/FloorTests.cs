using System.Text.RegularExpressions;

namespace Tests.ClientRoom;

/// <summary>The ground floor of the client serves everybody and knows nobody above it.</summary>
public partial class FloorTests
{
    static readonly string[] groundFloor = ["core", "net", "content", "platform"];

    /// <summary>These are the lists of what there is, so they name everybody.</summary>
    static readonly string[] lists = ["Game.cs", "SingletonManager.cs", "GameStateManager.cs", "CustomLuaGenConfig.cs", "LuaTypes.cs"];

    [Fact]
    public void The_ground_floor_names_nothing_of_the_floors_above()
    {
        var files = Directory.GetDirectories(Path.Combine(Pictures.Root(), "client"))
            .Where(room => Path.GetFileName(room) is not ("bin" or "obj"))
            .SelectMany(room => Directory.GetFiles(room, "*.cs", SearchOption.AllDirectories),
                (room, file) => (Room: Path.GetFileName(room), File: file))
            .ToLookup(found => groundFloor.Contains(found.Room), found => (Name: Path.GetFileName(found.File), Code: CodeOf(found.File)));

        // A class belongs to the lowest floor that has a piece of it.
        var above = files[false].SelectMany(file => TypesIn(file.Code))
            .Except(files[true].SelectMany(file => TypesIn(file.Code))).ToHashSet();
        var faults = from file in files[true]
                     where !lists.Contains(file.Name)
                     from name in Name().Matches(file.Code).Select(match => match.Value).Distinct()
                     where above.Contains(name)
                     select $"{file.Name} names {name}: move that piece of the class to the folder that it serves.";
        Assert.True(!faults.Any(), string.Join('\n', faults));
    }

    static string CodeOf(string file) => CommentOrText().Replace(File.ReadAllText(file), "");

    static IEnumerable<string> TypesIn(string code) => Declaration().Matches(code).Select(match => match.Groups[1].Value);

    [GeneratedRegex("""(?<!\$)"(?:[^"\\\n]|\\.)*"|//.*""")]
    private static partial Regex CommentOrText();

    [GeneratedRegex(@"^(?:\w+ )*?(?:class|enum|interface|struct|record(?: struct)?|delegate \S+) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    [GeneratedRegex(@"(?<![.\w])[A-Z]\w+")]
    private static partial Regex Name();
}
