/*
 * Carries one effect from a request to its end, on a particle holder borrowed from
 * ParticleManager. Create only notes the request and its deadline; the first Update builds, places
 * and starts the holder, and later ones look for the end and keep it on its entity. IsEnd tells
 * when it is over, and Reset gives the holder back, after which Create can start another.
 */
using Engine.UI;

/// <summary>One effect and what it hangs on. It is built at its first update; when anything is missing then, it ends.</summary>
public sealed class AttachedSet
{
    ParticleInstance? m_Particle;
    /// <summary>
    /// Set by Build once the effect is found; m_Entity is only set after that, so Update may read
    /// the row whenever there is an entity.
    /// </summary>
    ParticelPrototype row = null!;
    CharacterEntity? m_Entity;
    /// <summary>
    /// The entity's count when the effect was last attached; a different one means that it must be
    /// attached again.
    /// </summary>
    int modelChanges;
    bool isStart, isEnd;
    ExpFly? expFly;

    public WaitingAttachedSet Request { get; private set; }

    public long attachID => Request.attachID;
    public long entityId => Request.entityId;
    public int effectID => Request.effectId;

    Vector3 eulerAngles => Request.face;
    int StickBone => (int)row.attachBone;

    /// <summary>By the clock's real time; it ends then, whatever the effect itself does.</summary>
    public double delayDelete { get; set; }

    /// <summary>
    /// The wish is kept even with no holder, and Build applies it.
    /// </summary>
    public bool showParticle
    {
        get;
        set
        {
            field = value;
            particleTran?.Active = value;
        }
    }

    /// <summary>None before it is built, and after its end.</summary>
    public Node? particleTran => m_Particle == null ? null : m_Particle!.Node;

    public void Create(in WaitingAttachedSet request)
    {
        Request = request;
        showParticle = true;
        isStart = isEnd = false;
        // Milliseconds, counted from here and not from the first update: 1500 ends it 1.5 seconds
        // after this call. Zero or less sets no deadline.
        delayDelete = request.deleteTime > 0 ? Clock.RealTime + request.deleteTime / 1000.0 : double.MaxValue;
    }

    public void Update()
    {
        if (!isStart)
        {
            // Set before building, so that a failed build isn't tried again but counts as the end.
            isStart = true;
            Build();
        }
        if (Clock.RealTime > delayDelete) isEnd = true;
        if (expFly is { isEnd: true }) isEnd = true;
        if (m_Entity is null) return;
        if (m_Entity.characterInstance is null) isEnd = true;       // it has left
        else if (row.attchMode > EAttachMode.UserBone || modelChanges != m_Entity.ModelChanges) PlaceOn(m_Entity);
    }

    /// <summary>
    /// A missing holder means the end only after the first update; before that the effect is still
    /// waiting to be built.
    /// </summary>
    public bool IsEnd() => isEnd || isStart && (m_Particle == null || m_Particle!.IsEnd());

    public void Play() => m_Particle?.Play();

    public void Stop() => m_Particle?.Stop();

    /// <summary>
    /// False when there is no holder; unlike showParticle the value is then lost, and the caller
    /// has to set it again.
    /// </summary>
    public bool SetLayer(int layer)
    {
        particleTran?.SetLayer(layer);
        return particleTran is not null;
    }

    public bool SetLocal(Vector3 scale)
    {
        particleTran?.LocalScale = scale;
        return particleTran is not null;
    }

    public bool SetParent(Node parent)
    {
        particleTran?.SetParent(parent, keepWorld: true);
        return particleTran is not null;
    }

    public void Reset()
    {
        ParticleManager.Instance.AddCache(m_Particle);
        (m_Particle, m_Entity, Request) = (null, null, default);
        expFly?.DestroyNow();       // the orb goes back to its pool
        expFly = null;
    }

    void Build()
    {
        if (ParticelPrototype.Of(effectID) is not { } found) return;
        // Returning without a holder is how a build fails: IsEnd is true from then on.
        if (Game.Instance.IsAuditVersion && ParticelAttachManager.Instance.CheckAudit(effectID)) return;
        row = found;
        // Comes before placing, so the sound is heard even if the anchor turns out to be missing.
        if (row.audioId > 0) AudioManager.Instance.PlayAudio(row.audioId);
        Place();
        if (m_Particle is null) return;
        // A row with neither a loop nor a time leaves the holder's duration alone; 2500 becomes
        // 2.5 seconds.
        if (row.loop || row.durationTime > 0) m_Particle.SetDuration(row.loop, row.durationTime / 1000f);
        m_Particle.Node.Active = showParticle;
        m_Particle.Play();
    }

    void Place()
    {
        var parent = Request.parent;
        if (parent is { Destroyed: true }) return;
        // A type without a case here, or CinemaRole without a parent, makes no holder, and so the
        // effect ends.
        switch (row.type)
        {
            case EAttachType.Entity or EAttachType.Mount or EAttachType.AdaptEntity:
                m_Entity = EntityManager.Instance.GetEntity<CharacterEntity>(entityId);
                if (m_Entity is null) return;
                Make(EParticleType.User, m_Entity.EffectLayer).SetPostion(m_Entity.position);
                PlaceOn(m_Entity);
                break;
            case EAttachType.World:
                // Only lends its place and layer: m_Entity stays empty, so the effect stays where
                // it began and doesn't follow.
                var entity = entityId == 0 ? null : EntityManager.Instance.GetEntity<CharacterEntity>(entityId);
                Stand(Make(EParticleType.Static, entity?.EffectLayer ?? GameLayer.Nothing),
                    (entity?.position ?? Request.position) + row.offset);
                break;
            case EAttachType.UI:
                var anchor = CharacterBoneInfo.On(parent ?? UIControlCenter.UIParent, row.attachBone);
                CharacterInstance.AttachObject(anchor, Make(EParticleType.UI, GameLayer.UI).Node, row.offset + Request.position);
                break;
            case EAttachType.MainCamera:
                Hang(Camera.Main?.Node, row.offset);
                break;
            case EAttachType.Missiles:
                Hang(SkillMissilesManager.Instance.GetMissilesById(entityId)?.Node, row.offset);
                break;
            case EAttachType.CinemaRole when parent is not null:
                Hang(CharacterBoneInfo.On(parent, row.attachBone), row.offset);
                // Overrides a wish to hide it that came before the build.
                showParticle = true;
                break;
            case EAttachType.ExpFly:
                Stand(Make(EParticleType.Unknown), Request.position);
                expFly = m_Particle!.Node.Add<ExpFly>();
                break;
            case EAttachType.DropItem:
                Hang(parent, Vector3.Zero);
                break;
        }
    }

    ParticleInstance Make(EParticleType kind, int layer = GameLayer.Nothing) =>
        m_Particle = ParticleManager.Instance.GetParticleInstance(row, kind, layer);

    void Hang(Node? anchor, Vector3 offset)
    {
        // Without an anchor no holder is borrowed at all.
        if (anchor != null) CharacterInstance.AttachObject(anchor, Make(EParticleType.Unknown).Node, offset);
    }

    void Stand(ParticleInstance holder, Vector3 place)
    {
        holder.SetPostion(place);
        holder.SetEulerAngles(eulerAngles);
    }

    void PlaceOn(CharacterEntity entity)
    {
        modelChanges = entity.ModelChanges;
        entity.Attach(particleTran, row.attchMode, StickBone, row.offset, row.type);
    }
}
