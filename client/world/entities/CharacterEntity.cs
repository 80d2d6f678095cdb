using static EnumAttributeType;

/// <summary>An entity with a model: it moves, plays acts, is in one state at a time, and may ride and wear wings.</summary>
public partial class CharacterEntity : BaseEntity
{
    readonly List<long> _audioInstanceIdList = [];

    /// <summary>None for figures that only stand in a screen.</summary>
    public LogicStateManager? logicStateMgr { get; private set; }

    public BuffManager? buffManager { get; private set; }

    /// <summary>Its inner path; skills look different on each.</summary>
    public int qigongType { get; set; }

    public int level => GetLevel();
    public int peakLevel => GetIntAttribute((int)PeakLevel);
    public int VIPLevel => GetIntAttribute((int)EnumAttributeType.VIPLevel);
    public int sex => EntityAttribute?.GetIntValue((int)Sex) ?? 1;
    public bool CanMove => GetIntAttribute((int)EnumAttributeType.CanMove) == 1;
    public bool CanUseSkill => GetIntAttribute((int)EnumAttributeType.CanUseSkill) == 1;
    public bool IsEnterFight => GetIntAttribute((int)FightState) == 1;

    /// <summary>It is the player at this computer.</summary>
    public bool IsUser => GetEntityType() == EEntityType.User;

    public virtual int GetLevel() => GetIntAttribute((int)Level);

    public override void BuildEntity()
    {
        skillMoveState = ESkillMoveState.None;
        logicStateMgr ??= new(this);
        buffManager ??= new(this);
        HasFlag = false;
    }

    /// <summary>Takes over what the record has; the rest stays.</summary>
    public override void RefreshEntity(PacketDistributed record)
    {
        if (record is not PBCharacterInfo info) return;
        if (info.HasBid) EntityBid = (EnumBID)info.Bid;
        if (info.HasSid) EntitySid = info.Sid;
        if (info.HasObjId) SetEntityID(info.ObjId);
        if (info.HasBid && info.HasSid) Rename(info);
        if (info.HasPos) TakePosition(OnGround(CommonUtils.ToVector3(info.Pos)));
        if (info.HasDirection)
        {
            forward = CommonUtils.ToVector3(info.Direction);
            serverForward = forward;
        }
        if (info.HasQigongType) qigongType = info.QigongType;
        if (info.buffInfoList.Count > 0) buffManager?.OperateBuff((int)BuffManager.EnumOperate.InitList, info.buffInfoList);
        RefreshInstance(info.HasPos, info.HasDirection, info.HasObjId);
        SetAttributeData(info);
    }

    public override void BuildEntityEnd(PacketDistributed? record)
    {
        if (record is PBCharacterInfo info) RefreshInstance(info.HasPos, info.HasDirection, info.HasObjId);
        if (IsDeath) EnterState(EntityLogicStateType.Dead);
        else if (IsInDeathState()) EnterState(EntityLogicStateType.Idle, force: true);      // word of his rising crossed his loading
    }

    public override void OnUpdate(float deltaTime)
    {
        WaitAttachMount();
        OnUpdatePosition(deltaTime);
        UpdateAngle(deltaTime);
        logicStateMgr?.curState?.Update(deltaTime);
        astarComponent?.Update(deltaTime);
    }

    public override void Release()
    {
        StopAudio();
        SetGreatWallFlag(0);
        ClearHangingObjs();
        DestoryMountEffect();
        buffManager?.Release();
        ActorManager.Instance.RemoveInstance(characterInstance);
        ActorManager.Instance.RemoveInstance(mountInstance);
        (characterInstance, mountInstance) = (null, null);
        astarComponent?.Destory();
        Notify(NotificationNames.DEL_HUD_NUM, null, entityId);
        base.Release();
    }

    public override void PlayDead(long killerId)
    {
        SkillMissilesManager.Instance.StopCreateMissiles(entityId);
        buffManager?.DeadDestory();
        if (_startSyncMove) (serverPosition, _startSyncMove) = (position, false);       // or he would get up and walk back to his start
        EnterState(EntityLogicStateType.Dead, force: true);
    }

    public override void PlayReborn(int type) => EnterState(EntityLogicStateType.Idle, force: true);

    /// <summary>People and monsters are called what their row says.</summary>
    public virtual string GetEntityName(PBCharacterInfo record) =>
        (EnumBID)record.Bid is EnumBID.NPC or EnumBID.Monster or EnumBID.ArenaRobot && NPCPrototype.Of(record.Sid) is { } row
            ? row.Name
            : record.CharName;

    public void EnterState(EntityLogicStateType type, bool force = false, object? param = null) =>
        logicStateMgr?.EnterState(type, force, param);

    public LogicStateBase? GetStateBase() => logicStateMgr?.curState;

    public bool IsInDeathState() => GetStateBase() is LogicStateDead;

    public bool CanCastSkill() => GetStateBase()?.CanCastSkill() ?? true;

    /// <summary>Only the player at this computer and his pet choose skills; 0 stands for the next one.</summary>
    public virtual void CastSkill(int skillId) { }

    /// <summary>Lets a number pop up over the figure.</summary>
    public void PlayHurtInfo(HUDTextStringData? hurt)
    {
        if (!Game.Instance.IsShowFightNumber) return;
        if (hurt is null) LogCtrl.Error(entityName + " HurtInfo Is Null  ");
        else if (curInstance is not null) Notify(NotificationNames.SHOW_HUD_NUM, this, hurt);
    }

    /// <summary>The sound ends with the entity at the latest.</summary>
    public void CollectAudioInstance(long id)
    {
        _audioInstanceIdList.RemoveAll(static known => AudioManager.Instance.GetSoundInfo(known) is null);
        if (!_audioInstanceIdList.Contains(id)) _audioInstanceIdList.Add(id);
    }

    public void StopAudio()
    {
        foreach (long id in _audioInstanceIdList) AudioManager.Instance.StopAudio(id);
        _audioInstanceIdList.Clear();
    }

    /// <summary>Plays a sound where the figure is; the player's own are never left out.</summary>
    public long PlayAudio(int audioId)
    {
        if (curInstance is null) return 0;
        long id = AudioManager.Instance.PlayAudio(audioId, curInstance.tran, mustPlay: IsUser, isSelf: IsUser);
        CollectAudioInstance(id);
        return id;
    }

    protected void Rename(PBCharacterInfo info)
    {
        entityName = GetEntityName(info);
        RefreshHeadInfo(EnumHeadType.Name);
    }
}
