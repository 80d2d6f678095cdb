/*
 * Drives the update screen from notifications: each progress notification sets the target of one
 * stage, and OnStep adds the stages up into one bar. Other notifications change the text lines or
 * open the window, whose button OnOk answers by the update's status and two flags. Once the sum
 * passes .98, the screen stops following the stages and StartGame hands over to the next game
 * state.
 */
using System.Collections;
using Engine.UI;

/// <summary>Shows the update's progress and questions, and moves the game on once all but the last moment is done.</summary>
[Control("UpdateUI")]
public sealed class UpdateUI : UpdateScreen
{
    /// <summary>
    /// The five weights add up to 1 and the first four to .98, the mark that OnStep waits for;
    /// whoever changes a weight must check that mark too.
    /// </summary>
    readonly LoadStage extract = new(.69f), serverSwitch = new(.01f), download = new(.18f), crc = new(.1f), load = new(.02f);
    /// <summary>
    /// Kept apart from the label, so that each detail follows the last progress text and not the
    /// detail before it.
    /// </summary>
    string strDownloadProgress = "";
    /// <summary>
    /// updateOver lets StartGame start only once; the other two tell OnOk which question is open.
    /// </summary>
    bool updateOver, isNoWifi, isNotice;

    static ResourcesManager Update => ResourcesManager.Instance;

    protected override void OnStart()
    {
        base.OnStart();
        var platform = Game.Instance.PlatformTools;
        lblContent.Text = Update.GetUpdateTips(ResourceStringDefine.START);
        lblGameVersion.Text = string.Format(Update.GetUpdateTips(ResourceStringDefine.GAME_VERSION), platform.GetVersionName());
        lblInnerVersion.Text = string.Format(Update.GetUpdateTips(ResourceStringDefine.INNER_VERSION), platform.GetVersionCode());
        lblBtn.Text = Update.GetUpdateTips(ResourceStringDefine.BUTTON_LABEL);
        ClickListener.On(btnOk.Node).Clicked += OnOk;

        this.Listen(NotificationNames.UPDATE_MESSAGE, ShowMessage);
        this.Listen(NotificationNames.UPDATE_PROGRESS_EXTRACT, notify => Aim(extract, notify));
        this.Listen(NotificationNames.UPDATE_PROGRESS_SWITCH, notify => Aim(serverSwitch, notify));
        this.Listen(NotificationNames.UPDATE_PROGRESS_DOWNLOAD, notify =>
        {
            // During the CRC check, download progress is ignored and the stage keeps its target.
            if (Update.CurrentStatus != EnumUpdateStatus.CRC_CHECK) Aim(download, notify);
        });
        this.Listen(NotificationNames.UPDATE_PROGRESS_CRC, notify => Aim(crc, notify));
        this.Listen(NotificationNames.UPDATE_PROGRESS_LOAD, notify => Aim(load, notify));
        this.Listen(NotificationNames.UPDATE_ERROR_WINDOW, notify => showWindow(true, notify.Content as string));
        this.Listen(NotificationNames.UPDATE_NOTICE, notify => showWindow(isNotice = true, notify.Content as string));
        this.Listen(NotificationNames.UPDATE_NOT_ENOUGH_STORAGE, notify => showWindow(true, notify.Content as string));
        this.Listen(NotificationNames.UPDATE_DOWNLOAD_PROGRESS,
            notify => ShowDownload(strDownloadProgress = notify.Content as string ?? ""));
        this.Listen(NotificationNames.UPDATE_DOWNLOAD_PROGRESS_DETAIL, notify => ShowDownload(strDownloadProgress + notify.Content));
        this.Listen(NotificationNames.UPDATE_NO_WIFI_DOWNLOAD, AskForDownload);
        this.Listen(NotificationNames.UPDATE_RESOURCE_VERSION, notify =>
            lblResVersion.Text = string.Format(Update.GetUpdateTips(ResourceStringDefine.RES_VERSION), notify.Content));
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (updateOver) return;
        foreach (var stage in (ReadOnlySpan<LoadStage>)[extract, serverSwitch, download, crc, load]) stage.Follow();
        float total = extract.Part + serverSwitch.Part + download.Part + crc.Part + load.Part;
        Show(total);
        // The comparison is made in double on purpose: the float nearest to .98 is about .98000002
        // and passes here, while against .98f it would be equal and the screen would wait for the
        // last stage.
        if ((double)total <= .98) return;       // the first four stages alone reach it, by a hair
        Show(1);
        updateOver = true;
        StartRoutine(StartGame());
    }

    IEnumerator StartGame()
    {
        yield return Wait.FrameEnd;
        if (Node.Get<AudioListener>() is { } ears) ears.Enabled = false;
        GameStateManager.Instance.SetActiveState(GameStateManager.StartGameState);
    }

    static void Aim(LoadStage stage, Notification notify)
    {
        // A boxed int or double does not match, so the stage would keep its old target.
        if (notify.Content is float value) stage.Target = value;
    }

    void ShowMessage(Notification notify)
    {
        if (notify.Content is not string text) return;
        lblContent.Text = text;
        lblDownload.Text = "";
    }

    /// <summary>
    /// Sets lblContent directly, since ShowMessage would empty the download line again.
    /// </summary>
    void ShowDownload(string text)
    {
        lblDownload.Text = text;
        lblContent.Text = Update.GetUpdateTips(ResourceStringDefine.DOWNLOADING_PROGRESS);
    }

    void AskForDownload(Notification notify)
    {
        isNoWifi = true;
        showWindow(true, string.Format(Update.GetUpdateTips(ResourceStringDefine.NO_WIFI_UPDATE),
            Update.ServerVersionInfo?.ConfigVersion, notify.Content));
    }

    void OnOk(Node button)
    {
        // Tested before the flags, because one may still be set from an unanswered question when
        // the update fails.
        if (Update.CurrentStatus == EnumUpdateStatus.UPDATE_ERROR)
        {
            LogCtrl.Error("退出应用");
            Game.Instance.Exit();
        }
        else if (isNotice)
        {
            // The flag and the window are cleared before GoOn, so that a window opened during that
            // call would stay open.
            showWindow(isNotice = false, "");
            Update.GoOn();
        }
        else if (isNoWifi)
        {
            LogCtrl.Debug("开始下载");
            Update.StartDownloadUpdate();
            isNoWifi = false;
            showWindow(false, "");
        }
        else
        {
            LogCtrl.Debug("打开商城应用");
            if (DeviceSettings.Current.MarketAddress != "") Game.Instance.PlatformTools.OpenMarket("");
            else Game.Instance.Exit();      // the player has to fetch the newer program himself
        }
    }
}
