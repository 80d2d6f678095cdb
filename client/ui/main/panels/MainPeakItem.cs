using Engine.UI;

/// <summary>The player's peak level, once he has one to gain; a click leads to its window.</summary>
public sealed class MainPeakItem : Component
{
    [Child("lv")] readonly Label _lblPeakLv = null!;

    protected override void OnWake()
    {
        Node.OnClick(() => Screens.OpenMutexUI(EnumUIType.PeakLevelUI));
        this.Listen(NotificationNames.PLAYER_ATTRIBUTE_PEAK_LEVEL_CHANGE, () => Show(true));
        this.Follow(() => Show(SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.PeakLevel)), NotificationNames.SYSTEM_OPEN_FUNCTION);
    }

    void Show(bool shown)
    {
        Node.Active = shown;
        _lblPeakLv.Text = PeakLevelPrototype.Caption(EntityManager.User?.peakLevel ?? 0);
    }
}
