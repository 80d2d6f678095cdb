namespace Builder;

/// <summary>Every asset that a table may name, and the file that it is made from.</summary>
static class AssetNames
{
    /// <summary>Recipes hold several assets, each behind a word and its name.</summary>
    static readonly (string Files, string Word)[] recipes = [(".model", "model "), (".effect", "effect "), (".animators", "animator ")];

    public static ILookup<string, Source> In(Source any)
    {
        var names = new List<(string Name, Source Source)>();
        foreach (var source in any.Under(""))
        {
            string? word = recipes.FirstOrDefault(recipe => source.File.EndsWith(recipe.Files, StringComparison.Ordinal)).Word;
            if (word is null) names.Add((source.Name, source));
            else names.AddRange(source.Text.Split('\n').Where(line => line.StartsWith(word, StringComparison.Ordinal)).Select(line => (line[word.Length..].Split(' ')[0].Trim(), source)));
        }
        return names.ToLookup(name => name.Name, name => name.Source);
    }
}
