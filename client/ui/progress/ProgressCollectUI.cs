using Engine.UI;

/// <summary>A ring that closes round a picture of what the player gathers.</summary>
public sealed class ProgressCollectUI : BaseUI
{
    [Child("progress/sprProgress")] readonly Sprite _sprProgress = null!;
    [Child("group/labDes")] readonly Label _labDes = null!;
    [Child("group/texIcon")] readonly Picture _texIcon = null!;

    SmallProgressData? _data;

    /// <param name="uiParams">What to show (<see cref="SmallProgressData"/>).</param>
    public override void SetUI(object?[] uiParams) => _data = Param<SmallProgressData?>(0, null);

    public override void OnLoad()
    {
        _labDes.Text = _data?.Desc ?? "";
        Utilities.SetItemIcon(_texIcon, _data?.Icon, makePix: false);
        _sprProgress.FillAmount = 0;
    }

    public override void OnUpdate(float deltaTime) =>
        _sprProgress.FillAmount = SmallProgressManager.Instance.GetProgress(UIType, SmallProgressShowType.ZeroToOne);
}
