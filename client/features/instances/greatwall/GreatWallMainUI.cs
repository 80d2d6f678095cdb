using Engine.UI;

/// <summary>The two camps' scores on the main screen, while the player is on the wall.</summary>
public sealed class GreatWallMainUI : Component
{
    [Child("parent")] readonly Node goParent = null!;
    [Child("parent/redScore")] readonly Label lblRed = null!;
    [Child("parent/blueScore")] readonly Label lblBlue = null!;
    [Child("parent/midBg")] readonly Button btnMid = null!;

    protected override void OnStart()
    {
        btnMid.OnClick(goMid_click);
        this.Listen(NotificationNames.GFW_UPDATE_SCORE, responeScore);
        this.Follow(handleChangeScene, NotificationNames.CHANGE_SCENE);
    }

    static void goMid_click()
    {
        if (GreatWallModule.Instance.CurrentStatus != EnumGreateWallStatusType.None) GreatWallModule.Instance.SendViewScore();
    }

    void handleChangeScene()
    {
        bool isInside = GreatWallModule.IsInside;
        if (isInside) MessageController.Instance.SendNotification(NotificationNames.MAIN_TOP_MENU_STATE, null, true);
        goParent.Active = isInside;
        lblRed.Text = lblBlue.Text = "0";
    }

    void responeScore(Notification notify)
    {
        if (notify.Content is GCUpdateGreatWallCampScore score)
            (lblRed.Text, lblBlue.Text) = ($"{score.CampRedScore}", $"{score.CampBlueScore}");
    }
}
