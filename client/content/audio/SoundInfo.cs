/// <summary>One sound: what plays, and where. Music, interface and voices each keep one, with a source of its own.</summary>
public sealed class SoundInfo
{
    const int maxSources = 5;       // on one scene object

    /// <summary>No two blows sound quite alike.</summary>
    static readonly float[] pitches = [1, .94f, 1.05f, .97f, 1.02f, .92f, 1.08f];

    static long count;

    /// <summary>Seconds into each piece of music where it was left. Who comes back to a place hears it go on.</summary>
    Dictionary<int, float>? left;

    AudioPrototype? audioPrototype;
    AudioSource? audioSource;
    Node? parent, ownPlace;
    float volume, begin;

    /// <summary>-1 before the first start.</summary>
    public long uID { get; private set; } = -1;

    static AudioManager Manager => AudioManager.Instance;

    /// <summary>Takes a row over: finds a source for it, loads the clip and sets the source up.</summary>
    /// <param name="isSelf">The player's own sounds all use the first source.</param>
    public void Init(AudioPrototype audioPrototype, Node? parent, bool isSelf)
    {
        if (GetAudioType() == EnumAudioType.Background) (left ??= [])[this.audioPrototype!.PrototypeId] = audioSource!.Time;
        this.audioPrototype = audioPrototype;
        begin = left?.GetValueOrDefault(audioPrototype.PrototypeId) ?? 0;
        if (uID < 0) uID = ++count;
        var type = audioPrototype.AudioType;
        bool placed = type is EnumAudioType.SceneEffect or EnumAudioType.SkillEffect;
        if (placed && parent == null) parent = ownPlace = new Node("Sound");
        this.parent = placed ? parent : Manager.Ears;
        if (audioSource == null) audioSource = placed ? ChooseSource(this.parent!, isSelf) : this.parent!.Add<AudioSource>();
        var source = audioSource!;
        source.Stop();
        AssetBundleManager.Instance.LoadAssetBundle(Package(type));      // the first sounds may come before the game has opened it
        source.Clip = ResourcesManager.Instance.Load(Package(type), audioPrototype.AudioName) as AudioClip;
        SetVolume(audioPrototype.SoundVolume * .01f);
        source.SpatialBlend = audioPrototype.Is3DSound;
        source.Pitch = type == EnumAudioType.SkillEffect && source.SpatialBlend > 0 ? pitches[uID % pitches.Length] : 1;
        (source.FadeIn, source.FadeOut) = type switch
        {
            EnumAudioType.Background => (begin > 0 ? 1.5f : .05f, 1.5f),
            EnumAudioType.SceneEffect => (1, 1),
            _ => (0, .15f),     // the next blow often takes the source of a longer sound
        };
        source.Loop = audioPrototype.IsLoop || type is EnumAudioType.Background or EnumAudioType.SceneEffect;
    }

    public void Play() => audioSource?.PlayDelayed((audioPrototype?.Delay ?? 0) - begin);

    /// <summary>Ends the sound, and the place that was made for it alone.</summary>
    public void Stop()
    {
        audioSource?.Stop();
        ownPlace?.Destroy();
    }

    public void Mute(bool isMute)
    {
        if (audioSource is not null) audioSource.Mute = isMute;
    }

    /// <summary>Sets the sound's own volume, to which the player's comes.</summary>
    public void SetVolume(float volume)
    {
        this.volume = volume;
        SetVolumeRatio(GetAudioType() == EnumAudioType.Background ? Manager.BackgroundVolumeRatio : Manager.AudioEffectVolumeRatio);
    }

    public void SetVolumeRatio(float ratio)
    {
        if (audioSource is not null) audioSource.Volume = volume * ratio;
    }

    public void SetLoop(bool isLoop)
    {
        if (audioSource is not null) audioSource.Loop = isLoop;
    }

    /// <summary>It comes from somewhere, like a blow. What the player gains is heard the same everywhere.</summary>
    public bool HasPlace => audioPrototype?.Is3DSound > 0;

    public bool IsEqual(int prototypeId) => audioPrototype?.PrototypeId == prototypeId;

    public EnumAudioType GetAudioType() => audioPrototype?.AudioType ?? 0;

    /// <summary>It has ended, or what it hung on is gone.</summary>
    public bool CanRemove() => parent == null || audioSource == null || !audioSource!.IsPlaying;

    /// <summary>The other one has ended, for this one plays where it did.</summary>
    public bool TookSourceOf(SoundInfo other) => other != this && other.audioSource == audioSource;

    AudioSource ChooseSource(Node parent, bool isSelf)
    {
        AudioSource[] sources = [.. parent.GetAll<AudioSource>()];
        if (isSelf && sources.Length > 0) return sources[0];
        if (!isSelf && Array.Find(sources, static s => s.Clip == null || !s.IsPlaying) is { } free) return free;
        if (sources.Length >= maxSources) return sources[Chance.Dice.Next(1, sources.Length)];
        var added = parent.Add<AudioSource>();
        if (GetAudioType() == EnumAudioType.SkillEffect && Manager.SkillAudioTemplate is { } template)
            (added.RollOff, added.MaxDistance, added.RollOffCurve) = (template.RollOff, template.MaxDistance, template.RollOffCurve);
        return added;
    }

    static string Package(EnumAudioType type) => type switch
    {
        EnumAudioType.Background => ResourceAssetbundleDefine.PKG_AUDIO_BGM,
        EnumAudioType.UI or EnumAudioType.GuideAndNpc => ResourceAssetbundleDefine.PKG_AUDIO_UI,
        _ => ResourceAssetbundleDefine.PKG_AUDIO_EFFECT,
    };
}
