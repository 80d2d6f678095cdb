using Engine.UI;

/// <summary>Plays every sound of the game by its row: music, the interface, voices, the sounds of places and of fights.</summary>
public sealed partial class AudioManager : Singleton<AudioManager>
{
    const int maxSkillEffects = 10;

    readonly List<SoundInfo> audioSceneEffects = [];
    readonly List<SoundInfo> audioSkillEffects = [];
    readonly Dictionary<long, SoundInfo> dicAudioUid = [];
    SoundInfo? audioBackground, audioUI, audioGuideAndNpc;
    Node? ears;

    /// <summary>Where the player hears from. It outlives every scene, and the sounds without a place hang on it.</summary>
    public Node Ears
    {
        get
        {
            if (ears != null) return ears!;
            ears = new Node("AudioManager");
            ears.KeepAcrossScenes();
            ears.Add<AudioListener>();
            return ears;
        }
    }

    /// <summary>Its roll-off is that of all fighting sounds.</summary>
    public AudioSource? SkillAudioTemplate { get; private set; }

    public override void On_Init()
    {
        SystemSettingManager.Instance.LoadSound();
        Pointers.Pressing += Click;
        if (SkillAudioTemplate != null || ResourcesManager.Instance.Load("Prefabs/Scene/AudioParam", isInstance: true) is not Node template)
            return;
        template.Name = "skillAudioTemplate";
        template.Position = new(1000000);
        template.KeepAcrossScenes();
        SkillAudioTemplate = template.Get<AudioSource>();
    }

    public override void On_Destroy()
    {
        Pointers.Pressing -= Click;
        Clear(true);
        SkillAudioTemplate?.Node.Destroy();
        ears?.Destroy();
        base.On_Destroy();
    }

    /// <summary>Forgets fighting sounds that have ended.</summary>
    public override void On_Update(float ElapsedSeconds)
    {
        for (int i = audioSkillEffects.Count - 1; i >= 0; i--)
        {
            var sound = audioSkillEffects[i];
            if (!sound.CanRemove()) continue;
            sound.Stop();
            Forget(sound);
        }
    }

    /// <summary>The player hears from where he sees, unless something in the scene has ears of its own.</summary>
    public override void On_LateUpdate(float ElapsedSeconds)
    {
        if (ears != null && Camera.Main is { } camera) (ears!.Position, ears.Rotation) = (camera.Node.Position, camera.Node.Rotation);
    }

    /// <summary>Starts a sound; -1 when there is none to start.</summary>
    /// <param name="parent">What a scene's or a fight's sound hangs on.</param>
    /// <param name="mustPlay">Also when there are many fighting sounds already.</param>
    /// <param name="isSelf">It is one of the player's own.</param>
    public long PlayAudio(int prototypeID, Node? parent = null, bool mustPlay = false, bool isSelf = false)
    {
        if (prototypeID == 0) return -1;
        if (AudioPrototype.Of(prototypeID) is not { } row)
        {
            LogCtrl.Warn("AudioPrototype id:{0} don't exist!!!", prototypeID);
            return -1;
        }
        SoundInfo sound;
        switch (row.AudioType)
        {
            case EnumAudioType.SceneEffect:
                audioSceneEffects.Add(sound = new());
                break;
            case EnumAudioType.Background:
                sound = audioBackground ??= new();
                if (sound.IsEqual(prototypeID)) return -1;
                break;
            case EnumAudioType.UI:
                sound = audioUI ??= new();
                break;
            case EnumAudioType.SkillEffect:
                // Blows take room from each other only: in a crowd, too, the player hears what he gains.
                bool hasPlace = row.Is3DSound > 0;
                if (!mustPlay && audioSkillEffects.Count(other => other.HasPlace == hasPlace) >= maxSkillEffects) return -1;
                audioSkillEffects.Add(sound = new());
                break;
            case EnumAudioType.GuideAndNpc:
                sound = audioGuideAndNpc ??= new();
                break;
            default:
                LogCtrl.Error("AudioPrototype type:{0} don't exist!!!", row.AudioType);
                return -1;
        }
        sound.Init(row, parent, isSelf && row.AudioType == EnumAudioType.SkillEffect);
        // The player's own sounds come without a pause: those whose source they take must not fill the places of others.
        if (mustPlay)
            foreach (var before in audioSkillEffects.FindAll(sound.TookSourceOf)) Forget(before);
        sound.Mute(row.AudioType == EnumAudioType.Background ? isMuteBackground : isMuteAudioEffect);
        dicAudioUid[sound.uID] = sound;
        sound.Play();
        return sound.uID;
    }

    /// <summary>Ten things gained at once sound as one.</summary>
    public void Play(EnumCue cue)
    {
        foreach (var sound in audioSkillEffects)
            if (sound.IsEqual((int)cue)) return;
        PlayAudio((int)cue);
    }

    public void StopAudio(long uid)
    {
        if (!dicAudioUid.Remove(uid, out var sound)) return;
        sound.Stop();
        audioSceneEffects.Remove(sound);
    }

    public SoundInfo? GetSoundInfo(long id) => dicAudioUid.GetValueOrDefault(id);

    /// <summary>Stops the sounds of fights, and those of the place too when the player leaves it.</summary>
    public void Clear(bool isClearSceneEffect)
    {
        Stop(audioSkillEffects);
        if (isClearSceneEffect) Stop(audioSceneEffects);
    }

    void Forget(SoundInfo fighting)
    {
        dicAudioUid.Remove(fighting.uID);
        audioSkillEffects.Remove(fighting);
    }

    void Click(Node? pressed)
    {
        if (pressed?.Get<Button>() is { Interactive: true }) Play(EnumCue.Click);
        else if (pressed?.Get<Toggle>() is not null) Play(EnumCue.Tab);
    }

    void Stop(List<SoundInfo> sounds)
    {
        foreach (var sound in sounds)
        {
            sound.Stop();
            dicAudioUid.Remove(sound.uID);
        }
        sounds.Clear();
    }
}
