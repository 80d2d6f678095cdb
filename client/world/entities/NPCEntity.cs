using Engine.UI;

/// <summary>A person of the game, a monster, an arena's robot or a caravan's car: all that a row of the NPC table describes.</summary>
public sealed class NPCEntity : CharacterEntity
{
    /// <summary>Monsters come in packs: so many of their models are made at once.</summary>
    const int packSize = 5;

    static readonly Vector3 orbLift = new(0, 1.4f, 0);

    readonly EffectGroup _birthEffects = new();
    long[] _listBelongId = [];
    string _masterName = "";
    bool _initDynamic, _bodyDisappear;

    /// <summary>Seconds that it has lain dead.</summary>
    float _waitDisappearTime;

    public NPCPrototype? npcPrototype { get; private set; }

    /// <summary>A click on it may start a talk.</summary>
    public bool CanInteraction { get; set; } = true;

    bool IsMonster => EntityBid is EnumBID.Monster or EnumBID.ArenaRobot;

    public override EEntityType GetEntityType() => EEntityType.Npc;

    public override int GetLevel() => npcPrototype?.Level ?? 0;

    public override string GetModelPath() => npcPrototype?.ModelName ?? "";

    /// <summary>Whose it is, as its plate says.</summary>
    public string GetMasterName() => (_masterName, npcPrototype?.BelongType) switch
    {
        ("", _) => "",
        (_, EnumBelongType.Private) => Lang.Player_BeLong_Private.With(_masterName),
        (_, EnumBelongType.Team) => Lang.Player_BeLong_Team.With(_masterName),
        _ => _masterName,
    };

    /// <summary>What belongs to somebody, only he may attack.</summary>
    public bool CanAttack() => _listBelongId.Length == 0 || ContainBelongId(EntityManager.UserId) || BelongsToCaptain;

    bool BelongsToCaptain => TeamModule.Current?.CaptainInfo is { } captain && ContainBelongId(captain.PlayerID);

    public bool ContainBelongId(long id) => _listBelongId.Contains(id);

    public bool IsBelongMonster() => IsMonster && npcPrototype is { BelongType: not EnumBelongType.None };

    public override void RefreshEntity(PacketDistributed record)
    {
        if (record is not PBCharacterInfo info) return;
        npcPrototype ??= NPCPrototype.Of(info.Sid);
        SacleModel = npcPrototype?.ScaleRate ?? 1;
        if (info.HasMasterName)
        {
            _masterName = Markup.Literal(info.MasterName);
            RefreshHeadInfo(EnumHeadType.MasterName);
        }
        if (npcPrototype is { BelongType: not EnumBelongType.None } && info.belongObjIdList.Count > 0)
            _listBelongId = [.. info.belongObjIdList];
        base.RefreshEntity(record);
    }

    public override void AttributeChange(int key, long curValue, long lastValue)
    {
        base.AttributeChange(key, curValue, lastValue);
        if (EntityBid == EnumBID.Car && key == (int)EnumAttributeType.HP)
            Notify(NotificationNames.OTHER_PLAYER_ATTRIBUTE_HP_CHANGE, null, null, entityId, curValue, lastValue);
    }

    public override void BuildEntityEnd(PacketDistributed? record)
    {
        MissionManager.Instance.EntityEnterView(this);
        if (npcPrototype is { } row && characterInstance is null)
        {
            // The acts come first: one that arrives dead has to lie down.
            characterInstance = ActorManager.Instance.GetCharacterInstance(this);
            InitActStateList(row.ActLevel);
            base.BuildEntityEnd(record);
            entityRadius = row.controllerRadius;
            CanInteraction = CanSelect = row.CanSelect;
            CreateModel(row.ModelName, IsMonster ? packSize : 1);
            _initDynamic = row.BlockTyoe != EnumDynamicBlockType.None;
            if (_initDynamic) DynamicEntityBlockMgr.Instance.AddDynamicEntity(this);
        }
        else base.BuildEntityEnd(record);
    }

    public override void LoadInstanceComplete()
    {
        if (npcPrototype is not { } row) return;
        base.LoadInstanceComplete();
        _birthEffects.Replace(this, row.birthEffectList);
        PlanesManager.Instance.EnterPlanes(this);
        characterInstance?.SetControllerBound(row.Body);
        RestAfterLoad();
    }

    /// <summary>Shows or hides somebody who is there only in a phase of the story.</summary>
    public override void ActiveCharacterInstance(bool active)
    {
        if (!active)
        {
            _birthEffects.Clear();
            TargetManager.Instance.ClearTarget(entityId);
        }
        else if (_birthEffects.IsEmpty) _birthEffects.Replace(this, npcPrototype?.birthEffectList);
        base.ActiveCharacterInstance(active);
    }

    /// <summary>What blocks the way stands as it was put, whomever it strikes.</summary>
    public override void LookAt(Vector3 point)
    {
        if (!_initDynamic) base.LookAt(point);
    }

    public override void ChangeLayer() => SetLayers(npcPrototype switch
    {
        { InteractionID.Count: > 0 } => UserController.InteractNpcLayer,
        { acceptLight: true } => UserController.InteractLightNpcLayer,
        _ => UserController.NpcLayer,
    });

    public override void PlayDead(long killerId)
    {
        if (IsMonster && killerId > 0 && (EntityManager.IsUser(killerId) || TeamModule.GetMember(killerId) is not null))
        {
            ReleaseOrb(SystemPrototype.NPCDeathEffectPlayEXP);
            ReleaseOrb(SystemPrototype.NPCDeathEffectSkillExp);
        }
        base.PlayDead(killerId);
        if (IsMonster) PlayAudio((int)EnumCue.Fall);
    }

    public override void PlayReborn(int type)
    {
        _waitDisappearTime = 0;
        if (_bodyDisappear)
        {
            _bodyDisappear = false;
            ActiveCharacterInstance(true);
            Notify(NotificationNames.CREAT_HEAD_UI, this, entityId);
        }
        base.PlayReborn(type);
    }

    public override void OnUpdate(float deltaTime)
    {
        base.OnUpdate(deltaTime);
        if (_bodyDisappear || npcPrototype is not { bodiesDisappearTime: > 0 and var milliseconds } || !IsDeath) return;
        _waitDisappearTime += deltaTime;
        if (_waitDisappearTime * 1000 < milliseconds) return;
        ActiveCharacterInstance(false);
        Notify(NotificationNames.DEL_HEAD_UI, this, entityId);      // merely hidden, it would be back when the player comes near again
        StopAudio();
        _bodyDisappear = true;
    }

    public override void Release()
    {
        if (_initDynamic) DynamicEntityBlockMgr.Instance.DeleteDynamicEntity(this);
        _birthEffects.Clear();
        MissionManager.Instance.EntityLeaveView(this);
        base.Release();
    }

    /// <summary>It first swings away from the player's chest: from any lower it would dive into the ground.</summary>
    void ReleaseOrb(int setting) =>
        ParticelAttachManager.Instance.AddAttachFxByEffectID(SystemPrototype.GetIntParam(setting), 0, position: position + orbLift);
}
