using System.Text.Json;

/// <summary>What depends on the language edition or on the shown language.</summary>
public static partial class LocalizationConfig
{
    static readonly FromTables<Dictionary<DeviceLanguage, LocalizationPrototype>> languages = new(() =>
    {
        var rows = new Dictionary<DeviceLanguage, LocalizationPrototype>();
        foreach (var row in LocalizationPrototype.All) rows.TryAdd(row.Language, row);
        return rows;
    });

    static DeviceLanguage Shown => Game.Instance.ShowLanguage;

    static LocalizationPrototype? ShownRow => languages.Value.GetValueOrDefault(Shown);

    /// <summary>The edition's package of tables, like "pkg_config_en.dud".</summary>
    public static string GetConfigPath(string defaultPath) =>
        Game.Instance.languageType == EnumLanguageType.CN
            ? defaultPath
            : $"pkg_config_{Game.Instance.languageType.ToString().ToLowerInvariant()}.dud";

    /// <summary>The package of tables that is read: the edition's own where a list has it, else the common one.</summary>
    public static string ConfigPackageAmong(params ReadOnlySpan<VersionInfo?> lists)
    {
        string own = GetConfigPath(ResourceAssetbundleDefine.PKG_CONFIG);
        foreach (var list in lists)
            if (list?.FindItem(own) is not null) return own;
        return ResourceAssetbundleDefine.PKG_CONFIG;
    }

    /// <summary>The package of pictures with words in the shown language.</summary>
    public static string GetUITexturePath(string defaultPath) => ShownRow is { UiTexture: { Length: > 0 } package } ? package : defaultPath;

    public static bool IsNotShowChatVoice() => Game.Instance.languageType < EnumLanguageType.DROVIK;

    /// <summary>The package of an effect with words in the shown language.</summary>
    public static string GetLocalizationAbString(string abName) => abName + ShownRow?.Effect;

    /// <summary>One text out of {"10":"Hi","40":"你好"}; any other text comes back as it is.</summary>
    public static string GetLocalizationJsonString(string? json, bool isReturnEnglish = false)
    {
        if (string.IsNullOrEmpty(json)) return "";
        var texts = new Dictionary<int, string>();
        try
        {
            if (Json.Read(json) is not Dictionary<string, object?> members) return json;
            foreach (var (code, text) in members)
            {
                if (!int.TryParse(code, out int language)) return json;
                texts[Known(language)] = text?.ToString() ?? "";
            }
        }
        catch (JsonException) { return json; }
        return texts.TryGetValue((int)Shown, out string? shown)
            || isReturnEnglish && texts.TryGetValue((int)DeviceLanguage.English, out shown) ? shown : Missing;
    }

    /// <summary>One text out of "10|Hi#40|你好"; any other text comes back as it is.</summary>
    public static string GetLocalizationSplitString(string? splitStr)
    {
        if (string.IsNullOrEmpty(splitStr)) return "";
        var texts = new Dictionary<int, string>();
        foreach (string entry in splitStr.Split('#'))
        {
            if (entry.Split('|') is not [var code, var text, ..] || !int.TryParse(code, out int language)) return splitStr;
            texts[Known(language)] = text;
        }
        return texts.GetValueOrDefault((int)Shown, Missing);
    }

    static string Missing => $"无法找到语言：{Shown}的配置信息。";

    static int Known(int language) => Math.Min(language, (int)DeviceLanguage.Unknown);
}
