using System.Collections;
using Engine.UI;

/// <summary>Shows how far the change of language is, and carries it out meanwhile.</summary>
[Control("UpdateUI")]
public sealed class ChangeLanguageStateUI : UpdateScreen
{
    const int framesToShow = 14;            // so many pass before the tables hold the game up
    const float nearlyDone = .97f, enough = .98f, lastPause = .2f;

    readonly LoadStage load = new() { Target = nearlyDone };
    int frame;
    bool updateOver;

    protected override void OnWake()
    {
        if (Node.Get<AudioListener>() is { } ears) ears.Enabled = false;
    }

    protected override void OnStart()
    {
        base.OnStart();
        lblContent.Text = ResourcesManager.Instance.GetUpdateTips(ResourceStringDefine.RESOURCE_LOAD);
        lblDownload.Text = lblGameVersion.Text = lblInnerVersion.Text = lblResVersion.Text = lblBtn.Text = "";
        StartRoutine(reloadConfig());
    }

    protected override void OnStep()
    {
        base.OnStep();
        frame++;
        if (updateOver) return;
        load.Follow();
        Show(load.Shown);
        if (load.Shown <= enough) return;
        Show(1);
        updateOver = true;
        StartRoutine(beginToStart());
    }

    IEnumerator reloadConfig()
    {
        NetManager.Instance.DisConnect();
        Packet.G_AesKey = null;
        ModuleManager.Instance.UnRegisterAllModule();       // while the managers that modules turn to are still there
        SingletonManager.Destroy();
        yield return Wait.Until(waitForFrame);
        if (!TryReload()) yield break;
        NetManager.heartbeatTime = NetManager.heartbeatTimeNormal;
        load.Target = 1;
    }

    bool waitForFrame() => frame > framesToShow;

    /// <summary>Without tables there is no way on: a box says so and ends the game.</summary>
    bool TryReload()
    {
        try
        {
            PrototypeManager.Instance.ClearAllData();
            PrototypeManager.Instance.LoadConfigData();
            if (PrototypeManager.Instance.GetTableCount<MessagePrototype>() == 0)
                throw new InvalidDataException("The content has no texts.");
            SingletonManager.InitAll();
            ModuleManager.RegisterAllModule();
            return true;
        }
        catch (Exception e)
        {
            Log.Error($"The language can't be changed: {e}");
            lblBtn.Text = ResourcesManager.Instance.GetUpdateTips(ResourceStringDefine.BUTTON_LABEL);
            ClickListener.On(btnOk.Node).Clicked += static _ => Game.Instance.Exit();
            showWindow(true, ResourcesManager.Instance.GetUpdateTips(ResourceStringDefine.CRC_ERROR));
            return false;
        }
    }

    /// <summary>The picture stays until the login scene is there: the screens would stand before nothing.</summary>
    IEnumerator beginToStart()
    {
        yield return Wait.Seconds(lastPause);
        LoginScene.Load(static (_, _, _) => GameStateManager.Instance.SetActiveState(GameStateManager.LoginState));
    }
}
