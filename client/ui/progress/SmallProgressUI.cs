using Engine.UI;

/// <summary>A bar with the name of what the player does.</summary>
public sealed class SmallProgressUI : BaseUI
{
    [Child("group/loading_progressbar")] readonly ProgressBar _slider = null!;
    [Child("group/Label_tiemname")] readonly Label _label = null!;

    SmallProgressData? _data;

    /// <param name="uiParams">What to show (<see cref="SmallProgressData"/>).</param>
    public override void SetUI(object?[] uiParams) => _data = Param<SmallProgressData?>(0, null);

    public override void OnLoad()
    {
        _slider.Value = 0;
        _label.Text = _data?.Name ?? "";
    }

    public override void OnUpdate(float deltaTime) =>
        _slider.Value = SmallProgressManager.Instance.GetProgress(UIType, SmallProgressShowType.ZeroToOne);
}
