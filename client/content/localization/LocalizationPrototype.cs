/// <summary>A language that the player can choose, and what comes with it.</summary>
public sealed partial class LocalizationPrototype : BasePrototype
{
    public int Id { get; private set; }

    public DeviceLanguage Language { get; private set; }

    /// <summary>The language's own name for itself.</summary>
    public string ShowName { get; private set; } = "";

    /// <summary>The package with the pictures that have words on them.</summary>
    public string UiTexture { get; private set; } = "";

    /// <summary>Ends the names of packages with effects that have words in them.</summary>
    public string Effect { get; private set; } = "";

    /// <summary>The notice page: a whole address, or a path among the web services.</summary>
    [Column("noticeLink")] public string Url { get; private set; } = "";

    protected override void OnLoadData(XmlRow element) => Language = LanguageTexts.Language(element.Text("language"));
}
