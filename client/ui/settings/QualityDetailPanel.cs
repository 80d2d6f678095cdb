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
        button_Select.OnClick(() =>
        {
            MessageController.Instance.SendNotification(nameof(GraphicQualityItem.ChangeGraphicQuality), this, currentSelect);
            Node.Active = false;
        });
        button_Close.OnClick(() => Node.Active = false);
        button_Left.OnClick(() => Turn(-1));
        button_Right.OnClick(() => Turn(1));
        UIExtraManager.SetUIToMessageBlock(Node);
    }

    /// <summary>To the next level or the one before; the lowest is only shown when it was asked for.</summary>
    void Turn(int by)
    {
        currentSelect = (EnumGraphicQualityType)Math.Clamp((int)currentSelect + by, (int)EnumGraphicQualityType.Middle,
            (int)EnumGraphicQualityType.Fantastic);
        UpdatePictureAndDesc();
    }

    void UpdatePictureAndDesc()
    {
        if (PrototypeManager.Instance.GetPrototype<QualityPrototype>((int)currentSelect) is not { } row) return;
        Utilities.SetItemIcon(texture_Picture, row.Sketch, makePix: false);
        label_Desc.Text = row.Describe;
        Utilities.SetActive(button_Select, currentSelect != SystemSettingManager.Instance.GraphicQualityType);
    }
}
