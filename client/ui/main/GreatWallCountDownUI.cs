using Engine.UI;

/// <summary>Counts a few seconds down in the middle of the screen, and tells when they are over.</summary>
public sealed class GreatWallCountDownUI : BaseUI
{
    const int urgentBelow = 4;
    const float urgentScale = 1.5f;

    [Child("count")] readonly Label count = null!;
    [Child("count")] readonly TweenAlpha fade = null!;

    int left;

    public override void OnLoad()
    {
        left = Param(0, otherwise: urgentBelow);
        fade.AddFinished(_ => Count());
        Show();
    }

    void Count()
    {
        if (--left > 0)
        {
            Show();
            return;
        }
        MessageController.Instance.SendNotification(NotificationNames.COUNT_DOWN_FINISH, this, Param(1, otherwise: EnumCountDownType.None));
        Close();
    }

    void Show()
    {
        bool urgent = left < urgentBelow;
        (count.Text, count.Node.LocalScale) = (urgent ? $"[FFE27A]{left}[-]" : $"{left}", new(urgent ? urgentScale : 1));
        fade.Reset();
        fade.PlayForward();
    }
}
