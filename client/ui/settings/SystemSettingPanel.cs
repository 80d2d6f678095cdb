using Engine.UI;

/// <summary>Shows what <see cref="SystemSettingManager"/> holds, and changes it.</summary>
[Control("SystemSetting")]
public sealed partial class SystemSettingPanel : Component
{
    const int fewestPlayers = 10, morePlayers = 20;

    [Child("Toggle_AudioEffect")] readonly Toggle toggle_AudioEffect = null!;
    [Child("Slider_AudioEffect")] readonly Slider slider_AudioEffect = null!;
    [Child("Toggle_Sound")] readonly Toggle toggle_Background = null!;
    [Child("Slider_Sound")] readonly Slider slider_Background = null!;
    [Child("Slider_PlayerNum")] readonly Slider slider_PlayerNum = null!;
    [Child("Slider_PlayerNum/Value")] readonly Label label_PlayerNum = null!;
    [Child("Toggle_TeamFollow")] readonly Toggle toggle_TeamFollow = null!;
    [Child("Toggle_TouchOperator")] readonly Toggle toggle_TouchOperator = null!;
    [Child("Toggle_ForbiddenTeamInvite")] readonly Toggle toggle_AcceptTeamInvite = null!;
    [Child("Toggle_ForbiddenFriendApply")] readonly Toggle toggle_ForbiddenFriendApply = null!;
    [Child("Toggle_HighResolution")] readonly Toggle toggle_HighResolution = null!;
    [Child("Toggle_GestureSurface")] readonly Toggle toggle_GestureSurface = null!;
    [Child("Toggle_Shake")] readonly Toggle toggle_Shake = null!;
    [Child("Toggle_ReceivePush")] readonly Toggle toggle_ReceivePush = null!;
    [Child("LowQuality")] readonly GraphicQualityItem lowQuality = null!;
    [Child("MidQuality")] readonly GraphicQualityItem middleQuality = null!;
    [Child("HighQuality")] readonly GraphicQualityItem highQuality = null!;
    [Child("FantasticQuality")] readonly GraphicQualityItem fantasticQuality = null!;
    [Child("Label_playerName")] readonly Label Label_PlayerName = null!;
    [Child("Label_serverName")] readonly Label Label_ServerName = null!;
    [Child("Label_PlayerID")] readonly Label Label_PlayerID = null!;
    [Child("Label_appVersion")] readonly Label lblVersion = null!;

    [Child("QualityDetail")] readonly QualityDetailPanel qualityDetailPanel = null!;

    public QualityDetailPanel Detail => qualityDetailPanel;

    static SystemSettingManager Settings => SystemSettingManager.Instance;

    protected override void OnStart()
    {
        GraphicQualityItem[] qualities = [lowQuality, middleQuality, highQuality, fantasticQuality];
        for (int i = 0; i < qualities.Length; i++)
        {
            qualities[i].SetType(EnumGraphicQualityType.Low + i);
            qualities[i].SetParent(this);
        }
        qualities.ElementAtOrDefault(Settings.GraphicQualityType - EnumGraphicQualityType.Low)?.Select();
        ShowUser();
        WireAccount();

        Bind(toggle_AudioEffect, Settings.IsOpenAudioEffect, on => Settings.IsOpenAudioEffect = on);
        Bind(toggle_Background, Settings.IsOpenBackground, on => Settings.IsOpenBackground = on);
        Bind(toggle_HighResolution, Settings.IsHighResolution, on => Settings.IsHighResolution = on);
        Bind(toggle_TouchOperator, Settings.IsTouchOperator, on => Settings.IsTouchOperator = on);
        Bind(toggle_GestureSurface, Settings.IsGestureSurface, on => Settings.IsGestureSurface = on);
        Bind(toggle_Shake, Settings.IsShake, on => Settings.IsShake = on);
        Bind(toggle_ReceivePush, Settings.IsReceivePush, on => Settings.IsReceivePush = on);
        Bind(toggle_TeamFollow, Settings.IsTeamFollow, on =>
        {
            Settings.IsTeamFollow = on;
            Settings.SendCGSetAutoFollow();
        });
        Bind(toggle_AcceptTeamInvite, Settings.IsAcceptTeamInvite, on =>
        {
            Settings.IsAcceptTeamInvite = on;
            Settings.SendCGAutoRecvTeamInvite();
        });
        toggle_ForbiddenFriendApply.Value = Settings.IsForbiddenFriendApply;
        toggle_ForbiddenFriendApply.OnClick(ButtonOnClick_ForbiddenFriendApply);
        this.Listen(NotificationNames.REFRESH_SYSTEM_SETTING_PANEL, RefreshSystemSetting);
        Bind(slider_AudioEffect, Settings.AudioEffectVolumeRatio, value => Settings.AudioEffectVolumeRatio = value);
        Bind(slider_Background, Settings.BackgroundVolumeRatio, value => Settings.BackgroundVolumeRatio = value);
        Bind(slider_PlayerNum, (Settings.PlayerNumValue - fewestPlayers) / (float)morePlayers, PlayerNumSliderChange);
        label_PlayerNum.Text = $"{Settings.PlayerNumValue}";
    }

    /// <summary>The server keeps this one: the switch moves when it has answered.</summary>
    void ButtonOnClick_ForbiddenFriendApply()
    {
        toggle_ForbiddenFriendApply.Value = Settings.IsForbiddenFriendApply;
        FriendModule.SendFriendConfig(refuses: !Settings.IsForbiddenFriendApply);
    }

    void RefreshSystemSetting()
    {
        MessageTipsManager.ShowMessage(LangStringDefine.Setting_Success);
        toggle_ForbiddenFriendApply.Value = Settings.IsForbiddenFriendApply;
    }

    static void Bind(Toggle toggle, bool now, Action<bool> change)
    {
        toggle.Value = now;
        toggle.OnClick(() =>
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Setting_Success);
            change(toggle.Value);
        });
    }

    static void Bind(Slider slider, float now, Action<float> change)
    {
        slider.Value = now;
        slider.Changed += change;
    }

    /// <summary>Rounds up, but not because a twentieth is no exact number.</summary>
    void PlayerNumSliderChange(float value)
    {
        Settings.PlayerNumValue = fewestPlayers + (int)MathF.Ceiling(MathF.Round(value * morePlayers, 3));
        label_PlayerNum.Text = $"{Settings.PlayerNumValue}";
    }

    void ShowUser()
    {
        Label_PlayerName.Text = Lang.Setting_PlayerName.With(Markup.Literal(EntityManager.User?.entityName));
        Label_ServerName.Text = Lang.Setting_ServerName.With(ModuleHelper.loginModule?.CurrentServerName);
        Label_PlayerID.Text = Lang.Setting_PlayerID.With(EntityManager.UserId);
        lblVersion.Text = $"{Lang.Version}[e47a12]{Game.Instance.PlatformTools.GetVersionCode()}[-]";
    }
}
