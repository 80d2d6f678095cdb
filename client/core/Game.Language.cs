/// <summary>The language that the player sees.</summary>
public sealed partial class Game
{
    const string languageKey = "langConfig";

    public DeviceLanguage ShowLanguage
    {
        get;
        private set
        {
            field = value;
            Engine.UI.Fonts.Language = DeviceLanguages.TagOf(value);
        }
    }

    /// <summary>The stored language, else the system's, else the first on offer; stored again either way.</summary>
    public DeviceLanguage GetCurLanguage()
    {
        int stored = Store.GetInt(languageKey, -1);
        var offered = PlatformTools.LanguageList;
        var language = stored == -1 ? DeviceLanguages.Of(App.SystemLanguage) : (DeviceLanguage)stored;
        bool isChinese = language == DeviceLanguage.Chinese || language == DeviceLanguage.ChineseTraditional && !offered.Contains(language);
        if (isChinese && stored == -1) language = DeviceLanguage.ChineseSimplified;
        if (!offered.Contains(language))
        {
            language = offered[0];
            foreach (var one in offered) LogCtrl.Debug("===:" + one);
        }
        SetCurLanguage(language);
        return language;
    }

    /// <summary>A new window begins in the language of the player's first one, whose values lie in that file.</summary>
    public static void SpeakLike(string firstStore)
    {
        if (Store.Has(languageKey)) return;
        string? own = Store.File;
        Store.File = firstStore;
        int language = Store.GetInt(languageKey, -1);
        Store.File = own;
        if (language != -1) Store.SetInt(languageKey, language);
    }

    public void SetCurLanguage(DeviceLanguage code) => Store.SetInt(languageKey, (int)code);

    /// <summary>Shows everything in the language that the player has just stored.</summary>
    public void ChangeLanguage()
    {
        ShowLanguage = GetCurLanguage();
        GameStateManager.Instance.SetActiveState(GameStateManager.ChangeLanguageState);
    }

    /// <summary>What a label of a screen says in the shown language; the id when nobody has written it.</summary>
    public static string GetL18NString(int id)
    {
        if (UILabelLanguagePrototype.Of(id) is { } row) return row.Text;
        LogCtrl.Debug("uiLabelLanguagePrototype 不存在 " + id);
        return id.ToString(System.Globalization.CultureInfo.InvariantCulture);
    }
}
