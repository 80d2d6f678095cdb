using Engine.UI;

/// <summary>A language in the list. A click asks first, for the game goes back to the login.</summary>
[Control("LanguageItem")]
public sealed class LanguageSelectItem : Component
{
    [Child("gang")] readonly Label _labDes = null!;
    [Child("Toggle/Sprite")] readonly Sprite _ToggleSpr = null!;

    LanguageSelectItemData? data;

    public void SetContent(LanguageSelectItemData data)
    {
        this.data = data;
        _labDes.Text = data.Language_str;
        _ToggleSpr.Node.Active = data.isSelect;
    }

    protected override void OnWake() => Node.OnClick(Ask);

    void Ask()
    {
        if (data is { isSelect: false })
            UIControlCenter.UIPanelManager.OpenDoubleMessageBox(Lang.LanguageChangeTips, Change);
    }

    void Change(ButtonScript button, object? args, object? param1, object? param2)
    {
        Game.Instance.SetCurLanguage(data!.Language);
        MessageController.Instance.SendNotification(NotificationNames.LANGUAGE_SELECT_REFRESH, null, null, false);
        Node.GetAbove<LanguageSelect>()?.Close();
        Game.Instance.ChangeLanguage();
    }
}
