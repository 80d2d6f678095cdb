using Engine.UI;

/// <summary>A ring that closes round the item that a quest has the player use.</summary>
public sealed class MissionUsePropUI : BaseUI
{
    [Child("Sprite/Mask_Sprite")] readonly Sprite _sprMask = null!;
    [Child("Sprite/Icon_Texture")] readonly Picture _textureIcon = null!;
    [Child("Name")] readonly Label title = null!;

    public override void OnLoad()
    {
        var item = Param<SmallProgressData?>(0, null);
        Utilities.SetItemIcon(_textureIcon, item?.Icon, makePix: false);
        (title.Text, _sprMask.FillAmount) = (item?.Name ?? "", 0);
    }

    public override void OnUpdate(float deltaTime) =>
        _sprMask.FillAmount = SmallProgressManager.Instance.GetProgress(UIType, SmallProgressShowType.ZeroToOne);
}
