/// <summary>A language on offer, and whether it is the present one.</summary>
public sealed class LanguageSelectItemData(LocalizationPrototype table, DeviceLanguage curlanguage)
{
    public DeviceLanguage Language => table.Language;
    public string Language_str => table.ShowName;
    public bool isSelect { get; } = table.Language == curlanguage;
}
