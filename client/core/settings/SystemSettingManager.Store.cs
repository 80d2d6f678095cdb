/// <summary>How the settings are kept between two runs; they belong to the device, not to an account.</summary>
public sealed partial class SystemSettingManager
{
    /// <summary>Takes over what is stored and puts it in force; what isn't stored stays as it is.</summary>
    public void Load()
    {
        GraphicQualityType = (EnumGraphicQualityType)Store.GetInt("GraphicQualityType", (int)GraphicQualityType);
        LoadSound();
        PlayerNumValue = Store.GetInt("PlayerNumValue", PlayerNumValue);
        IsTeamFollow = GetFlag("IsTeamFollow", IsTeamFollow);
        IsGestureSurface = GetFlag("IsGestureSurface", IsGestureSurface);
        IsTouchOperator = GetFlag("IsTouchOperator", IsTouchOperator);
        IsForbiddenFriendApply = GetFlag("IsForbiddenFriendApply", IsForbiddenFriendApply);
        IsAcceptTeamInvite = GetFlag("IsForbiddenTeamInvite", IsAcceptTeamInvite);      // the key says the opposite of what it holds
        IsHighResolution = GetFlag("IsHighResolution", IsHighResolution);
        IsShake = GetFlag("IsShake", IsShake);
        IsReceivePush = GetFlag("IsReceivePush", IsReceivePush);
    }

    /// <summary>The audio manager holds these, and is made anew for each character: every new one begins with this.</summary>
    public void LoadSound()
    {
        IsOpenAudioEffect = GetFlag("IsOpenAudioEffect", IsOpenAudioEffect);
        AudioEffectVolumeRatio = Store.GetFloat("AudioEffectVolumeRatio", AudioEffectVolumeRatio);
        IsOpenBackground = GetFlag("IsOpenBackground", IsOpenBackground);
        BackgroundVolumeRatio = Store.GetFloat("BackgroundVolumeRatio", BackgroundVolumeRatio);
    }

    public void Save()
    {
        Store.SetInt("GraphicQualityType", (int)(isInLowPowerMode ? lastGraphicQualityType : GraphicQualityType));
        SetFlag("IsOpenAudioEffect", IsOpenAudioEffect);
        Store.SetFloat("AudioEffectVolumeRatio", AudioEffectVolumeRatio);
        SetFlag("IsOpenBackground", IsOpenBackground);
        Store.SetFloat("BackgroundVolumeRatio", BackgroundVolumeRatio);
        Store.SetInt("PlayerNumValue", PlayerNumValue);
        SetFlag("IsTeamFollow", IsTeamFollow);
        SetFlag("IsGestureSurface", IsGestureSurface);
        SetFlag("IsTouchOperator", IsTouchOperator);
        SetFlag("IsForbiddenFriendApply", IsForbiddenFriendApply);
        SetFlag("IsForbiddenTeamInvite", IsAcceptTeamInvite);
        SetFlag("IsHighResolution", IsHighResolution);
        SetFlag("IsShake", IsShake);
        SetFlag("IsReceivePush", IsReceivePush);
        Store.Save();
    }

    static bool GetFlag(string key, bool now) => Store.GetInt(key, now ? 1 : 0) == 1;

    static void SetFlag(string key, bool value) => Store.SetInt(key, value ? 1 : 0);
}
