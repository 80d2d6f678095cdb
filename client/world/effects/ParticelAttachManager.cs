/// <summary>
/// Shows effects by their rows: on figures, at places, in screens. Whoever asks gets an attach id to end the effect with; 0 says
/// that it was refused, and may be used like any other.
/// </summary>
public sealed class ParticelAttachManager : Singleton<ParticelAttachManager>
{
    /// <summary>The setting that lists what the edition for reviewers leaves out.</summary>
    const int auditSetting = 58;

    readonly List<AttachedSet> mAttachedList = [];
    readonly Stack<AttachedSet> mAttachedFxPool = [];
    readonly List<WaitingAttachedSet> mWaitAttachedInfoList = [];
    readonly FromTables<int[]> auditList = new(() => XmlUtil.ParseString<int>(SystemPrototype.GetStringParam(auditSetting), XmlUtil.Bar));
    long mAttachFxIndex;

    /// <summary>Those that play and those that wait.</summary>
    public int Count => mAttachedList.Count + mWaitAttachedInfoList.Count;

    /// <summary>The effect of the healing technique on the player; 0 while there is none.</summary>
    public long QiLiaoShuAttachId { get; set; }

    /// <param name="entityId">Whom it is on or about; of an effect on a missile, the missile; else 0.</param>
    /// <param name="delayTime">Milliseconds until it starts.</param>
    /// <param name="deleteTime">Milliseconds from then until it ends; 0 leaves that to its row.</param>
    /// <param name="face">Angles in degrees.</param>
    /// <param name="isUsers">It is the player's own though not on him, and never left out: his arrow, his target's ring.</param>
    public long AddAttachFxByEffectID(int effectID, long entityId, Node? parent = null, float delayTime = 0, int deleteTime = 0,
        Vector3 position = default, Vector3 face = default, bool isUsers = false)
    {
        if (effectID == 0 || !isUsers && IsRefused(entityId)) return 0;
        var request = new WaitingAttachedSet(MakeID(), effectID, entityId, parent, deleteTime, position, face,
            Clock.Time + delayTime / 1000);
        if (delayTime > 0) mWaitAttachedInfoList.Add(request);
        else Start(request);
        return request.attachID;
    }

    /// <summary>The only effects that show when they start during a cut-scene.</summary>
    public long AddCinemaAttachFxByEffectID(int effectID, Node? parent, Vector3 position = default, Vector3 face = default)
    {
        long id = AddAttachFxByEffectID(effectID, 0, parent, position: position, face: face);
        ShowAttachedFxById(id, true);
        return id;
    }

    /// <param name="delayTime">Milliseconds.</param>
    public void DestoryAttachedFx(long attachID, long delayTime = 0)
    {
        End(Find(attachID), delayTime);
        if (mWaitAttachedInfoList.Count > 0) mWaitAttachedInfoList.RemoveAll(waiting => waiting.attachID == attachID);
    }

    /// <summary>Ends the newest effect of a row on somebody.</summary>
    public void DestoryAttachedFxByEntityId(long entityId, int effectId, long delayTime = 0)
    {
        End(mAttachedList.FindLast(set => set.entityId == entityId && set.effectID == effectId), delayTime);
        int last = mWaitAttachedInfoList.FindLastIndex(waiting => waiting.entityId == entityId && waiting.effectId == effectId);
        if (last >= 0) mWaitAttachedInfoList.RemoveAt(last);
    }

    /// <summary>Ends all effects on somebody.</summary>
    public void DestoryAttachedFxByEntityId(long entityId)
    {
        foreach (var set in On(entityId)) End(set);
        mWaitAttachedInfoList.RemoveAll(waiting => waiting.entityId == entityId);
    }

    /// <summary>False while one of the entity's effects isn't built yet.</summary>
    public bool SetParticleLayer(long entityId, int layer)
    {
        bool all = true;
        foreach (var set in mAttachedList)
            if (set.entityId == entityId) all &= set.SetLayer(layer);
        return all;
    }

    public void SetParticleLayerByAttchId(long attachId, int layer) => Find(attachId)?.SetLayer(layer);

    /// <summary>False when there is no effect that could be moved.</summary>
    public bool SetParticleParent(long entityId, Node parent) => On(entityId).Count(set => set.SetParent(parent)) > 0;

    public bool SetParticleLocal(long entityId, Vector3 scale) => On(entityId).Count(set => set.SetLocal(scale)) > 0;

    public void ShowAttachedFxById(long fxId, bool show) => Find(fxId)?.showParticle = show;

    public bool CheckAttachFx(long entityId, int effectId) =>
        mAttachedList.Exists(set => set.entityId == entityId && set.effectID == effectId);

    /// <summary>It began on somebody a moment ago: where many strike one, the same again would only hide him.</summary>
    public bool HasJustBegun(long entityId, int effectId)
    {
        const double moment = .2;
        foreach (var set in mAttachedList)
            if (set.entityId == entityId && set.effectID == effectId && Clock.Time - set.Request.startTime < moment) return true;
        return false;
    }

    public bool CheckAudit(int effectId) => auditList.Value.Contains(effectId);

    public void SetQiLiaoShuId(long attachId) => QiLiaoShuAttachId = attachId;

    public void tryToClearQiLiaoShuId(long attachId)
    {
        if (QiLiaoShuAttachId == attachId) QiLiaoShuAttachId = 0;
    }

    public override void On_Update(float ElapsedSeconds) => UpdateWaitingAttachFx();

    /// <summary>Late, when all bones are where they will be drawn.</summary>
    public override void On_LateUpdate(float ElapsedSeconds) => UpdateAttachFx();

    public override void On_Destroy()
    {
        while (mAttachedList.Count > 0) End(mAttachedList[^1]);
        ParticleManager.Instance.Destroy();
        base.On_Destroy();
    }

    long MakeID() => ++mAttachFxIndex;

    void UpdateWaitingAttachFx()
    {
        for (int i = mWaitAttachedInfoList.Count - 1; i >= 0; i--)
        {
            var request = mWaitAttachedInfoList[i];
            if (request.startTime > Clock.Time) continue;
            mWaitAttachedInfoList.RemoveAt(i);
            if (!IsRefused(request.entityId)) Start(request);
        }
    }

    void UpdateAttachFx()
    {
        for (int i = mAttachedList.Count - 1; i >= 0; i--)
        {
            var set = mAttachedList[i];
            set.Update();
            if (set.IsEnd()) End(set);
        }
    }

    /// <summary>Every effect counts towards the quality's limit, but only those of others are left out for it.</summary>
    bool IsRefused(long entityId) => entityId > 0 && !EntityManager.IsUser(entityId)
        && (!EntityManager.Instance.DrawsOthers || mAttachedList.Count >= SystemSettingManager.Instance.ParticleLevel);

    void Start(in WaitingAttachedSet request)
    {
        if (!mAttachedFxPool.TryPop(out var set)) set = new();
        set.Create(request);
        if (CinemaManager.IsShowing) set.showParticle = false;
        mAttachedList.Add(set);
    }

    void End(AttachedSet? set, long delayTime = 0)
    {
        if (set is null) return;
        if (delayTime > 0)
        {
            set.delayDelete = Clock.RealTime + delayTime / 1000.0;
            return;
        }
        tryToClearQiLiaoShuId(set.attachID);
        set.Reset();
        mAttachedList.Remove(set);
        mAttachedFxPool.Push(set);
    }

    AttachedSet? Find(long attachId)
    {
        foreach (var set in mAttachedList)
            if (set.attachID == attachId) return set;
        return null;
    }

    List<AttachedSet> On(long entityId) => mAttachedList.FindAll(set => set.entityId == entityId);
}
