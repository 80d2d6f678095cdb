using Engine.UI;

/// <summary>Shows what a quality level looks like, and lets the player page through them.</summary>
public sealed class QualityDetailPanel : Component
{
    [Child("Button_Select")] readonly Button button_Select = null!;
    [Child("Button_Close")] readonly Button button_Close = null!;
    [Child("Button_Left")] readonly Button button_Left = null!;
    [Child("Button_Right")] readonly Button button_Right = null!;
    [Child("Label_Desc")] readonly Label label_Desc = null!;
    [Child("QualityDetailTexture")] readonly Picture texture_Picture = null!;

    EnumGraphicQualityType currentSelect;

    public void Show(EnumGraphicQualityType level)
    {
        Node.Active = true;
        currentSelect = level;
        UpdatePictureAndDesc();
    }

    protected override void OnWake()
    {
        button_Select.OnClick(ButtonOnClick_Select);
        button_Close.OnClick(ButtonOnClick_Close);
        button_Left.OnClick(ButtonOnClick_Left);
        button_Right.OnClick(ButtonOnClick_Right);
        UIExtraManager.SetUIToMessageBlock(Node);
    }

    void ButtonOnClick_Select()
    {
        MessageController.Instance.SendNotification(nameof(GraphicQualityItem.ChangeGraphicQuality), this, currentSelect);
        Node.Active = false;
    }

    void ButtonOnClick_Close() => Node.Active = false;

    void ButtonOnClick_Left() => Turn(-1);

    void ButtonOnClick_Right() => Turn(1);

    /// <summary>To the next level or the one before; the lowest is only shown when it was asked for.</summary>
    void Turn(int by)
    {
        currentSelect = (EnumGraphicQualityType)Math.Clamp((int)currentSelect + by, (int)EnumGraphicQualityType.Middle,
            (int)EnumGraphicQualityType.Fantastic);
        UpdatePictureAndDesc();
    }

    void UpdatePictureAndDesc()
    {
        if (QualityPrototype.Of((int)currentSelect) is not { } row) return;
        Utilities.SetItemIcon(texture_Picture, row.Sketch, makePix: false);
        label_Desc.Text = row.Describe;
        Utilities.SetActive(button_Select, currentSelect != SystemSettingManager.Instance.GraphicQualityType);
    }
}
