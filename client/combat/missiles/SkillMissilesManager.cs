/// <summary>Launches a missile for every hit of a skill when its time has come, and moves them. They only show; the server hurts.</summary>
public sealed class SkillMissilesManager : Singleton<SkillMissilesManager>
{
    /// <summary>
    /// Missiles under way, by their own id. One enters after a successful Create and leaves in
    /// UpdateMissiles.
    /// </summary>
    readonly Dictionary<long, SkillMissiles> _missiles = [];
    /// <summary>
    /// Filled and emptied within one UpdateMissiles, so it is empty between frames.
    /// </summary>
    readonly List<long> _deleteList = [];
    readonly List<DalayParam> _dalayList = [];
    long _makeMissilesId;
    Node? _missilesRootTran;

    /// <summary>A missile that waits for its launch.</summary>
    /// <param name="targetId">0 for a point on the ground.</param>
    /// <param name="pos">Where it starts.</param>
    /// <param name="endTime">The launch, in milliseconds of the device's clock.</param>
    /// <param name="damageNum">Which hit it is, from 0.</param>
    public readonly record struct DalayParam(
        CharacterEntity srcEntity, SkillLogicPrototype config, long targetId, Vector3 pos, Vector3 targetPos, long endTime, int damageNum);

    /// <summary>Those that wait and those under way.</summary>
    public int Count => _dalayList.Count + _missiles.Count;

    /// <summary>
    /// One volley for each target, and a target listed twice gets two. A null list does nothing, as
    /// the comparison with a null count is false.
    /// </summary>
    public void CreateMissiles(SkillLogicPrototype? config, IReadOnlyList<long>? targetList, CharacterEntity? srcEntity)
    {
        for (int i = 0; i < targetList?.Count; i++) Queue(config, srcEntity, targetList[i], default);
    }

    /// <summary>
    /// Target id 0 marks a shot at the ground, the case in which targetPos is used.
    /// </summary>
    public void CreateMissiles(SkillLogicPrototype? config, CharacterEntity? srcEntity, Vector3 targetPos) =>
        Queue(config, srcEntity, 0, targetPos);

    /// <summary>Missiles that are under way fly on.</summary>
    public void StopCreateMissiles(int skillId, long entityId) =>
        _dalayList.RemoveAll(waiting => waiting.srcEntity.entityId == entityId && waiting.config.PrototypeId == skillId);

    /// <summary>
    /// Drops what this caster still has waiting, whatever the skill.
    /// </summary>
    public void StopCreateMissiles(long entityId) => _dalayList.RemoveAll(waiting => waiting.srcEntity.entityId == entityId);

    /// <summary>
    /// Null for a missile that was released; one that still waits for its launch has no id yet.
    /// </summary>
    public SkillMissiles? GetMissilesById(long id) => _missiles.GetValueOrDefault(id);

    /// <summary>
    /// Counts up before it returns, so the first id is 1 and none is given twice.
    /// </summary>
    public long MakeMissilesId() => ++_makeMissilesId;

    public override void On_Update(float deltaTime)
    {
        // Moving comes before launching, so a new missile takes its first step in the next frame
        // and isn't charged with time from before its launch.
        UpdateMissiles(deltaTime);
        UpdateDelayCreate();
    }

    public override void On_Destroy()
    {
        if (_missilesRootTran != null) _missilesRootTran!.Destroy();
        base.On_Destroy();
    }

    /// <summary>
    /// Both overloads end here. It only fills the waiting list; UpdateDelayCreate does the
    /// launching.
    /// </summary>
    void Queue(SkillLogicPrototype? config, CharacterEntity? caster, long targetId, Vector3 targetPos)
    {
        if (config is null || caster is null)
        {
            LogCtrl.Error("没有配置创建什么子弹");
            return;
        }
        long first = TimeManager.GetLocalTime() + config.singTime;
        // Taken once for the whole volley: later hits start from where the hand was at the cast,
        // even if the caster has moved on.
        var start = SkillMissiles.HandOf(caster);
        // The first hit asks for interval -1, the second for interval 0, and so on; each result is
        // added to the same base. At time 10000 with a singTime of 500, the base is 10500. A
        // damageNum of 0 queues nothing.
        for (int hit = 0; hit < config.damageNum; hit++)
            _dalayList.Add(new(caster, config, targetId, start, targetPos, first + config.GetInterval(hit - 1), hit));
    }

    void UpdateMissiles(float deltaTime)
    {
        // The flag is tested before the update, so a missile that finishes in this frame is
        // released in the next one.
        foreach (var (id, missile) in _missiles)
            if (missile.isDestory) _deleteList.Add(id);
            else missile.UpdateLife(deltaTime);
        foreach (long id in _deleteList)
            if (_missiles.Remove(id, out var missile)) missile.Release();
        _deleteList.Clear();
    }

    void UpdateDelayCreate()
    {
        if (_dalayList.Count == 0) return;
        long now = TimeManager.GetLocalTime();
        // Runs backwards because RemoveAt shifts the later entries down; going forwards would skip
        // one after each removal.
        for (int i = _dalayList.Count - 1; i >= 0; i--)
        {
            var waiting = _dalayList[i];
            if (waiting.endTime > now) continue;
            // Off the list before the launch, so an entry that can't be launched isn't tried again
            // every frame.
            _dalayList.RemoveAt(i);
            CreateDalayMissiles(waiting);
        }
    }

    void CreateDalayMissiles(in DalayParam param)
    {
        // Other skill types have no missile class here; they are logged and dropped.
        if (param.config.type is not (ESkillType.LongCombat or ESkillType.CloseCombat))
        {
            LogCtrl.Error("啊呀，没有创建出子弹呀");
            return;
        }
        // One root serves all missiles. It is made at the first launch and outlives a change of
        // scene.
        if (_missilesRootTran == null) (_missilesRootTran = new("Missiles_Root")).KeepAcrossScenes();
        var node = new Node("Missiles", _missilesRootTran);
        SkillMissiles missile = param.config.type == ESkillType.LongCombat ? node.Add<SkillFlyMissiles>() : node.Add<SkillCloseMissiles>();
        // Create assigns the id, so the missile can be stored only afterwards. If the target is
        // gone, Create returns false and the node made above must be released here, as nothing
        // else holds it.
        if (missile.Create(MakeMissilesId(), param)) _missiles[missile.id] = missile;
        else missile.Release();
    }
}
