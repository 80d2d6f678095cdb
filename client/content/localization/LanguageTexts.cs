/// <summary>One text in several languages, as a row holds it: an attribute for each, named like the language.</summary>
static class LanguageTexts
{
    static readonly Dictionary<string, DeviceLanguage> languages = Enum.GetValues<DeviceLanguage>()
        .ToDictionary(language => language.ToString());

    public static DeviceLanguage Language(string name) =>
        languages.TryGetValue(name, out var language) ? language : throw new FormatException($"No language is called {name}.");

    /// <summary>The texts of an element that holds nothing else but its id.</summary>
    public static Dictionary<DeviceLanguage, string> Read(XmlRow element)
    {
        var texts = new Dictionary<DeviceLanguage, string>(2);
        foreach (var (name, text) in element.Attributes)
            if (name != "id") texts[Language(name)] = text;
        return texts;
    }
}
