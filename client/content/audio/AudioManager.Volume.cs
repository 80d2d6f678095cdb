/// <summary>What the player wants to hear, and how loud: music on the one hand, all else on the other.</summary>
public sealed partial class AudioManager
{
    bool isMuteAudioEffect, isMuteBackground;
    float audioEffectVolumeRatio = 1, backgroundVolumeRatio = 1;

    public bool IsMuteAudioEffect
    {
        get => isMuteAudioEffect;
        set => MuteAudioEffect(isMuteAudioEffect = value);
    }

    public bool IsMuteBackground
    {
        get => isMuteBackground;
        set => MuteBackground(isMuteBackground = value);
    }

    /// <summary>0 to 1.</summary>
    public float AudioEffectVolumeRatio
    {
        get => audioEffectVolumeRatio;
        set => SetAudioEffectVolumeRatio(audioEffectVolumeRatio = value);
    }

    /// <summary>0 to 1.</summary>
    public float BackgroundVolumeRatio
    {
        get => backgroundVolumeRatio;
        set => SetBackgroundVolumeRatio(backgroundVolumeRatio = value);
    }

    IEnumerable<SoundInfo> Effects =>
        audioSceneEffects.Concat(audioSkillEffects).Concat(new[] { audioUI, audioGuideAndNpc }.OfType<SoundInfo>());

    /// <summary>For a while: the player's choice stays as it is.</summary>
    public void MuteAudioEffect(bool isMute)
    {
        foreach (var sound in Effects) sound.Mute(isMute);
    }

    public void MuteBackground(bool isMute) => audioBackground?.Mute(isMute);

    public void SetAudioEffectVolumeRatio(float ratio)
    {
        foreach (var sound in Effects) sound.SetVolumeRatio(ratio);
    }

    public void SetBackgroundVolumeRatio(float ratio) => audioBackground?.SetVolumeRatio(ratio);
}
