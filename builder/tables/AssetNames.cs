namespace Builder;

/// <summary>Every asset that a table may name, and the file that it is made from.</summary>
static class AssetNames
{
    /// <summary>Recipes hold several assets, each behind a word and its name.</summary>
    static readonly (string Files, string Word)[] recipes = [(".model", "model "), (".effect", "effect "), (".animators", "animator ")];

    /// <summary>The folder of recipes for each that a model's path may begin with.</summary>
    static readonly (string Path, string Folder)[] modelFolders =
    [
        (@"Role\Player\", "players"), (@"Role\NPC\", "npcs"), (@"Role\Monster\", "monsters"), (@"Role\Mount\", "mounts"),
        (@"Role\Pet\", "pets"), (@"Role\Collect\", "gather"), (@"Role\Drop\", "drops"), (@"Role\Weapon\", "weapons"),
        (@"Role\Wings\", "wings"),
    ];

    /// <summary>Whether the game would look for a model of this path in the package that the recipe goes into.</summary>
    public static bool LiesIn(Source recipe, string path) => modelFolders.Any(known =>
        path.StartsWith(known.Path, StringComparison.Ordinal) && recipe.File.Contains($"models/{known.Folder}/", StringComparison.Ordinal));

    public static ILookup<string, Source> In(Source any)
    {
        var names = new List<(string Name, Source Source)>();
        foreach (var source in any.Under(""))
        {
            string? word = recipes.FirstOrDefault(recipe => source.File.EndsWith(recipe.Files, StringComparison.Ordinal)).Word;
            if (word is null) names.Add((source.Name, source));
            else names.AddRange(source.Text.Split('\n').Where(line => line.StartsWith(word, StringComparison.Ordinal))
                .Select(line => (line[word.Length..].Split(' ')[0].Trim(), source)));
        }
        return names.ToLookup(name => name.Name, name => name.Source);
    }
}
