using Engine.UI;

/// <summary>Counts a few seconds down, and tells when they are over. Parameters: how many, and for what.</summary>
public sealed class GreatWallCountDownUI : BaseUI
{
    const int urgentBelow = 4;
    const float urgentScale = 1.5f;

    [Child("num")] readonly Label lblNum = null!;
    [Child("num")] readonly TweenAlpha ta = null!;
    [Child("num")] readonly TweenScale ts = null!;

    int currentNum;

    EnumCountDownType countDownType => Param(1, otherwise: EnumCountDownType.None);

    public override void OnLoad()
    {
        Screens.Set2Top(Node);
        currentNum = Param(0, otherwise: urgentBelow);
        ta.AddFinished(_ => callback());
        Show();
    }

    void callback()
    {
        if (--currentNum > 0)
        {
            Show();
            return;
        }
        MessageController.Instance.SendNotification(NotificationNames.COUNT_DOWN_FINISH, this, countDownType);
        Close();
    }

    void Show()
    {
        bool urgent = currentNum < urgentBelow;
        (lblNum.Text, ts.To) = (urgent ? $"[FFE27A]{currentNum}[-]" : $"{currentNum}", new(urgent ? urgentScale : 1));
        ta.Reset();
        ts.Reset();
        ta.PlayForward();
        ts.PlayForward();
    }
}
