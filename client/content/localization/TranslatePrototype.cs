/// <summary>A text in every language.</summary>
public sealed class TranslatePrototype : BasePrototype
{
    public Dictionary<DeviceLanguage, string> dictText { get; private set; } = [];

    /// <summary>In the shown language; like "Thai_40" where the translation is missing.</summary>
    public string Value
    {
        get
        {
            var shown = Game.Instance.ShowLanguage;
            return dictText.TryGetValue(shown, out string? text) ? text : $"{shown}_{PrototypeId}";
        }
    }

    protected override void OnLoadData(XmlRow element) => dictText = LanguageTexts.Read(element);
}
