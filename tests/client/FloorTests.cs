using System.Text.RegularExpressions;

namespace Tests.ClientRoom;

/// <summary>The lower floors of the client serve everybody and know nobody above them.</summary>
public partial class FloorTests
{
    static readonly string[][] floors = [["core", "net", "content", "platform"], ["ui/framework", "ui/widgets"]];

    /// <summary>These are the lists of what there is, so they name everybody.</summary>
    static readonly string[] lists =
    [
        "Game.cs", "SingletonManager.cs", "GameStateManager.cs", "CustomLuaGenConfig.cs", "LuaTypes.cs", "EnumUIType.cs", "EnumButtonFunction.cs",
    ];

    [Fact]
    public void A_floor_names_nothing_of_the_floors_above()
    {
        var files = (from path in SourcesOf("client")
                     select (Name: Path.GetFileName(path), Floor: FloorOf(path), Code: CodeOf(path))).ToList();

        // A class belongs to the lowest floor that has a piece of it; a name that the engine has, too, may mean the engine's.
        var floorOf = (from file in files from type in TypesIn(file.Code) select (type, file.Floor))
            .GroupBy(found => found.type).ToDictionary(found => found.Key, found => found.Min(piece => piece.Floor));
        foreach (string type in SourcesOf("engine").SelectMany(path => TypesIn(CodeOf(path)))) floorOf.Remove(type);

        var faults = from file in files
                     where file.Floor < floors.Length && !lists.Contains(file.Name)
                     from name in Name().Matches(file.Code).Select(match => match.Value).Distinct()
                     where floorOf.GetValueOrDefault(name) > file.Floor
                     select $"{file.Name} names {name}: move that piece of the class to the folder that it serves.";
        Assert.True(!faults.Any(), string.Join('\n', faults));
    }

    static int FloorOf(string path) =>
        Array.FindIndex(floors, rooms => rooms.Any(room => path.Contains($"/client/{room}/"))) is >= 0 and var floor ? floor : floors.Length;

    static IEnumerable<string> SourcesOf(string room) =>
        Directory.GetFiles(Path.Combine(Pictures.Root(), room), "*.cs", SearchOption.AllDirectories)
            .Select(path => path.Replace('\\', '/')).Where(path => !path.Contains("/obj/") && !path.Contains("/bin/"));

    static string CodeOf(string file) => CommentOrText().Replace(File.ReadAllText(file), "");

    static IEnumerable<string> TypesIn(string code) => Declaration().Matches(code).Select(match => match.Groups[1].Value);

    [GeneratedRegex("""(?<!\$)"(?:[^"\\\n]|\\.)*"|//.*""")]
    private static partial Regex CommentOrText();

    [GeneratedRegex(@"^(?:\w+ )*?(?:class|enum|interface|struct|record(?: struct)?|delegate \S+) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    [GeneratedRegex(@"(?<![.\w])[A-Z]\w+")]
    private static partial Regex Name();
}
