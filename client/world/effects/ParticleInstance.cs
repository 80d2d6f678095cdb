using Engine.UI;

public delegate void ParticleLoadedComplete(ParticleInstance holder);

/// <summary>Holds one effect: it can be placed and played before the effect has loaded, and knows when it is over.</summary>
public sealed class ParticleInstance : Component
{
    const int withText = 1;

    /// <summary>Seconds that it lasts when nothing else is known.</summary>
    const float usualDuration = 5;

    ParticleLoadedComplete? OnParticleLoadedComplete;
    string m_ParticleKey = "";
    bool m_Playing, m_IsLoop;
    float? m_Duration, ownLength;
    double m_StartTime, m_RemoveTime = double.MaxValue;

    public EParticleType particleType { get; internal set; }
    public bool useFake { get; internal set; }
    public bool loadFailed { get; internal set; }

    /// <summary>It will never show anything.</summary>
    public bool empty => useFake || loadFailed;

    /// <summary>The effect; none until it has loaded.</summary>
    public Node? ParticleObj { get; private set; }

    public List<Emitter> ParticleSystems { get; private set; } = [];

    public Node rootTran => Node;

    /// <summary>Seconds: what its row says, or else as long as its longest layer.</summary>
    public float Duration => m_Duration ?? ownLength ?? usualDuration;

    public int layer { get => Node.Layer; set => Node.SetLayer(value); }

    public void LoadRes(ParticelPrototype config, int onLayer)
    {
        layer = onLayer;
        string name = FilePathHelper.GetFileNameWithoutExtension(config.Name);
        if (name == "" || config.AssetBundleName == "") return;
        bool translated = config.textType == withText && Game.Instance.ShowLanguage != DeviceLanguage.ChineseSimplified;
        Name = m_ParticleKey = translated ? LocalizationConfig.GetLocalizationAbString(name) : name;
        if (!useFake) ResourcesManager.Instance.LoadAsync(config.AssetBundleName, m_ParticleKey, OnParticleLoaded, this, true, true, 1);
    }

    /// <summary>Calls once when the effect is there; at once when it is already.</summary>
    public void AddLoadedCallBack(ParticleLoadedComplete callBack)
    {
        if (ParticleObj != null) callBack(this);
        else OnParticleLoadedComplete = callBack;
    }

    /// <summary>From the start. An effect whose layers all end takes its holder with it.</summary>
    public void Play()
    {
        (m_StartTime, m_Playing) = (Clock.Time, true);
        ParticleObj?.Get<Emitter>()?.Play();
        if (ownLength > 0 && !ParticleSystems.Exists(static emitter => emitter.Loops && emitter.Emits))
            SetAutoRemove(ownLength.Value, false);
    }

    public void PlayerOnce(bool unFollow)
    {
        SetAutoRemove(Duration, unFollow);
        Play();
    }

    public void Stop()
    {
        m_Playing = false;
        ParticleObj?.Get<Emitter>()?.Stop();
    }

    /// <param name="unFollow">It no longer moves with what it hangs on.</param>
    public void SetAutoRemove(float durtion, bool unFollow)
    {
        m_RemoveTime = Clock.Time + durtion;
        if (unFollow) ParticleManager.Instance.TakeOff(Node);
    }

    public void SetDuration(bool loop, float duration) => (m_IsLoop, m_Duration) = (loop, duration);

    public bool IsEnd() => !m_IsLoop && Clock.Time > m_StartTime + Duration;

    public void SetPostion(Vector3 pos) => Node.Position = pos;

    public void SetEulerAngles(Vector3 angles) => Node.Rotation = Rotations.FromAngles(angles);

    public void LookAtTarget(Vector3 worldPosTarget) => ParticleObj?.Forward = worldPosTarget - Node.Position;

    /// <summary>Gives the effect back to its pool, and its place to another holder.</summary>
    public void Clear()
    {
        Stop();
        ParticleManager.Instance.RemoveFromParticleCounter(this);
        CharacterInstance.GiveBack(ParticleObj);
        ParticleObj = null;
        ParticleSystems = [];
        OnParticleLoadedComplete = null;
        m_ParticleKey = "";
    }

    protected override void OnStep()
    {
        if (Clock.Time <= m_RemoveTime) return;
        Clear();
        Node.Destroy();
    }

    protected override void OnDestroyed() => ParticleManager.Instance.RemoveFromParticleCounter(this);

    void OnParticleLoaded(string path, EngineObject? asset)
    {
        if (path != m_ParticleKey) CharacterInstance.GiveBack(asset);
        else if (asset is not Node effect) ParticleManager.Instance.ChangeCounterToFake(this);
        else Take(effect);
    }

    void Take(Node effect)
    {
        ParticleObj = effect;
        CharacterInstance.AttachObject(Node, effect);
        effect.SetLayer(layer);
        ParticleSystems = effect.GetAllBelow<Emitter>(inactiveToo: true);
        ownLength = ParticleSystems.Where(emitter => emitter.Emits).Max(emitter => (float?)(emitter.Delay + emitter.Duration));
        if (m_Playing) Play();
        OnParticleLoadedComplete?.Invoke(this);
        OnParticleLoadedComplete = null;
    }
}
