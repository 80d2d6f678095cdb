using Engine.UI;
using Tab = EnumCharacterUIType;

/// <summary>
/// The window of achievements and titles. Its pages come when the server has told how things stand. Parameter: the first tab.
/// </summary>
public sealed class TitleUI : WindowUI, IRedPointable
{
    [Child("Grid/Achievement_Toggle")] readonly Toggle achievementTab = null!;
    [Child("Grid/Glory_Toggle")] readonly Toggle gloryTab = null!;
    [Child("Pages")] readonly TabPages pages = null!;

    public override void OnLoad()
    {
        this.Listen(NotificationNames.GLORY_OPEN_REFRESH, ShowPages);
        MainUIRedPointListioner.RegisterRedPoint(this);
        this.Follow(TitleModule.SendGetGloryInfo, NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE);
    }

    public override void OnRelease() => MainUIRedPointListioner.UnResgisterRedPoint(this);

    /// <summary>The tabs follow their functions by themselves; the pages' categories are told.</summary>
    public void RefreshRedPoint(EnumSystemOpen systemOpen, bool show)
    {
        var notices = MessageController.Instance;
        if (systemOpen == EnumSystemOpen.Achievement) notices.SendNotification(NotificationNames.ACHIEVEMENT_REFRESH_REDPOINT);
        if (systemOpen == EnumSystemOpen.Glory) notices.SendNotification(NotificationNames.GLORY_REFRESH_REDPOINT);
    }

    protected override void OnClickedBeside() => TipsManager.Instance.HideTips();

    /// <summary>Told again after a broken line; then the reader stays where he is.</summary>
    void ShowPages()
    {
        if (pages.Current >= 0) return;
        pages.Add<AchievementUI>(achievementTab, EnumSystemOpen.Achievement, (int)Tab.Achievement);
        pages.Add<CharacterGloryUI>(gloryTab, EnumSystemOpen.Glory, (int)Tab.Glory);
        pages.Show((int)Param(0, otherwise: Tab.Achievement));
    }
}
