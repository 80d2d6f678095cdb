using Engine.UI;

/// <summary>One of the quality levels: a click chooses it, its button tells more about it.</summary>
public sealed class GraphicQualityItem : Component
{
    [Child("Toggle_GraphicQuality")] readonly Toggle toggle_GraphicQuality = null!;
    [Child("Button_Detail")] readonly Button button_Detail = null!;

    EnumGraphicQualityType type;
    SystemSettingPanel systemSettingPanel = null!;

    /// <summary>The panel that this level belongs to; it has the one that tells more.</summary>
    public void SetParent(SystemSettingPanel panel) => systemSettingPanel = panel;

    public void SetType(EnumGraphicQualityType level) => type = level;

    /// <summary>Shows it as the chosen one; the others of its group aren't any more.</summary>
    public void Select() => toggle_GraphicQuality.Value = true;

    protected override void OnWake()
    {
        button_Detail.OnClick(ButtonOnClick_Detail);
        toggle_GraphicQuality.OnClick(ButtonOnClick_GraphicQuality);
        this.Listen(nameof(ChangeGraphicQuality), ChangeGraphicQuality);
    }

    /// <summary>The content is the level that was chosen where more is told about it.</summary>
    public void ChangeGraphicQuality(Notification notification)
    {
        if (notification.Content is not EnumGraphicQualityType level || level != type) return;
        Select();
        ButtonOnClick_GraphicQuality();
    }

    void ButtonOnClick_Detail() => systemSettingPanel.Detail.Show(type);

    void ButtonOnClick_GraphicQuality()
    {
        MessageTipsManager.ShowMessage(LangStringDefine.Setting_Success);
        SystemSettingManager.Instance.GraphicQualityType = type;
    }
}
