using Engine.UI;

/// <summary>The languages that the game speaks, each by its own name; choosing another one changes everything.</summary>
public sealed class LanguageSelect : WindowUI
{
    [Child("BG/title")] readonly Label _labTitleDes = null!;
    [Child("svdown/lable")] readonly Label _labDownDes = null!;
    [Child("svRight")] readonly ScrollView _viewContent = null!;
    [Child("svRight/table")] readonly Table _table = null!;

    public static void ShowUI() => Screens.OpenMutexUI(false, EnumUIType.LanguageSelect);

    /// <summary>What the content has texts for, as far as the device offers it: another choice would change nothing.</summary>
    static List<LocalizationPrototype> Offered => LocalizationPrototype.All
        .FindAll(row => row.Language != DeviceLanguage.Chinese && Game.Instance.PlatformTools.LanguageList.Contains(row.Language));

    /// <summary>Whether there is anything to choose from.</summary>
    public static bool IsShowBtn() => Offered.Count > 1;

    public override void OnLoad() => this.Follow(Refresh, NotificationNames.LANGUAGE_SELECT_REFRESH);

    void Refresh()
    {
        var current = Game.Instance.GetCurLanguage();
        _table.Show(Offered, (LanguageSelectItem item, LocalizationPrototype row) => item.SetContent(new(row, current)));
        _viewContent.ResetPosition();
        _labTitleDes.Text = Lang.LanguageSelect;
        _labDownDes.Text = Lang.LanguageSelectDown;
    }
}
