using Engine.UI;

/// <summary>The languages that the game speaks, each by its own name; choosing another one changes everything.</summary>
public sealed class LanguageSelect : WindowUI
{
    [Child("BG/title")] readonly Label _labTitleDes = null!;
    [Child("svdown/lable")] readonly Label _labDownDes = null!;
    [Child("svRight")] readonly ScrollView _viewContent = null!;
    [Child("svRight/table")] readonly Table _table = null!;

    public static void ShowUI() => UIControlCenter.UIManager.OpenMutexUI(false, EnumUIType.LanguageSelect);

    /// <summary>Whether there is anything to choose from.</summary>
    public static bool IsShowBtn() => PrototypeManager.Instance.GetTableCount<LocalizationPrototype>() > 1;

    public override void OnLoad() => this.Follow(Refresh, NotificationNames.LANGUAGE_SELECT_REFRESH);

    void Refresh()
    {
        var current = Game.Instance.GetCurLanguage();
        var offered = PrototypeManager.Instance.GetTableList<LocalizationPrototype>().Where(row => row.Language != DeviceLanguage.Chinese);
        _table.Show(offered, (LanguageSelectItem item, LocalizationPrototype row) => item.SetContent(new(row, current)));
        _viewContent.ResetPosition();
        _labTitleDes.Text = LangStringDefine.GetString(LangStringDefine.LanguageSelect);
        _labDownDes.Text = LangStringDefine.GetString(LangStringDefine.LanguageSelectDown);
    }
}
