using Engine.UI;
using static EnumAttributeType;

/// <summary>A player: in the world, or as a figure in a screen.</summary>
public partial class PlayerEntity : CharacterEntity
{
    const int rebornInPlace = 1, gathering = 1;

    bool gathers;

    public int profession => GetIntAttribute((int)Profession);

    /// <summary>The row of his profession and sex. A screen may give its figure one.</summary>
    public ProfessionChoicePrototype? professionData
    {
        get => field ??= CharacterHelp.Instance.GetProfessionProType(sex, profession);
        set;
    }

    /// <summary>The portrait of a profession and sex.</summary>
    public string HeadIcon => professionData?.Icon ?? SystemPrototype.GetProfessionHeadIconByType(profession);

    public int GloryId => GetIntAttribute((int)Glory);

    public long warGroupId { get; set; }
    public string warGroupName { get; set; } = "";

    /// <summary>The rank in the war group; below 1 for none.</summary>
    public int warGroupPos { get; set; }

    public string warGroupPosName => WarGroupPowerPrototype.Of(warGroupPos)?.Name ?? "";

    public string GetWargroupTitle() => warGroupName == "" && warGroupPosName == ""
        ? ""
        : Lang.WARGROUP_TITLE.With(Markup.Literal(warGroupName), warGroupPosName);

    public override EEntityType GetEntityType() => EEntityType.Player;

    public override void RefreshEntity(PacketDistributed record)
    {
        base.RefreshEntity(record);
        if (record is not PBCharacterInfo info) return;
        bool changesGroup = info.HasWarGroupUid && info.WarGroupUid != warGroupId;
        if (changesGroup) warGroupId = info.WarGroupUid;
        if (info.HasWarGroupName) warGroupName = info.WarGroupName;
        if (info.HasWarGroupPos) warGroupPos = info.WarGroupPos;
        if (changesGroup || info.HasWarGroupName || info.HasWarGroupPos) RefreshHeadInfo();
        if (changesGroup && IsUser) EntityManager.Instance.RefreshAllEntityHeadUI();       // fellows have a colour of their own
        if (info.HasIdentityEquip) svrIdentityEquipId = info.IdentityEquip;
    }

    public override void BuildEntityEnd(PacketDistributed? record)
    {
        if (characterInstance is null)
        {
            characterInstance = ActorManager.Instance.GetCharacterInstance(this);
            characterInstance.Name = $"{entityName}({entityId})";
            if (professionData is { } row) InitActStateList(row.ActId);
        }
        if (record is null) return;
        base.BuildEntityEnd(record);
        if (record is not PBCharacterInfo info) return;
        if (info.HasChangeEquipInfo) ChangeEquip(info.ChangeEquipInfo, init: true);
        if (info.HasMountID)
        {
            SetMount(IsDeath ? 0 : info.MountID);
            if (IsUser) UserActionListener.ListenMountState(info.MountID);
        }
        if (info.HasFlagSid) SetGreatWallFlag(info.FlagSid);
        if (info.HasGatherState) SetGathering(info.GatherState == gathering);
    }

    public override void OnUpdate(float deltaTime)
    {
        base.OnUpdate(deltaTime);
        UpdateGreateWallFlag();
        // His last steps are often shown after word has come that he gathers.
        if (gathers && GetStateBase() is LogicStateIdle) EnterState(EntityLogicStateType.Gather);
    }

    public override void Release()
    {
        DestoryWeaponEffect();
        ParticelAttachManager.Instance.DestoryAttachedFxByEntityId(entityId);
        base.Release();
    }

    public override void PlayDead(long killerId)
    {
        base.PlayDead(killerId);
        int cry = sex == (int)EnumSex.Male ? SystemPrototype.MaleDeathAudioId : SystemPrototype.FemaleDeathAudioId;
        PlayAudio(SystemPrototype.GetIntParam(cry));
    }

    public override void PlayReborn(int type)
    {
        base.PlayReborn(type);
        if (type == rebornInPlace) AddEffect(SystemPrototype.GetIntParam(SystemPrototype.LocalRebornEffect));
    }

    public override void AttributeChange(int key, long curValue, long lastValue)
    {
        base.AttributeChange(key, curValue, lastValue);
        switch ((EnumAttributeType)key)
        {
            case PKMode:
                RefreshHeadInfo();
                ChangeIdentity((int)curValue, (int)lastValue);
                Notify(NotificationNames.PLAYER_ATTRIBUTE_PK_MODE_CHANGE, null, null, entityId, curValue, lastValue);
                break;
            case KillValue:
                EntityManager.Instance.RefreshHeadUIOf(this);
                break;
            case Glory:
                RefreshHeadInfo();
                break;
            case HonorTitle:
                RefreshHeadInfo();
                Notify(NotificationNames.HONOR_TITLE_REFRESH, null, null, entityId);
                break;
            case HP:
                Notify(NotificationNames.OTHER_PLAYER_ATTRIBUTE_HP_CHANGE, null, null, entityId, curValue, lastValue);
                break;
            case Profession or Sex:
                professionData = null;
                if (characterInstance is not null && professionData is { } row) InitActStateList(row.ActId);
                break;
        }
    }

    public override void ChangeLayer()
    {
        if (displayLayer is { } layer) SetLayers(layer, layer);
        else if (IsLeftOut || !EntityManager.Instance.DrawsOthers) SetLayers(Layers.None, Layers.None);
        else
        {
            SetLayers(UserController.PlayerLayer);
            foreach (var effects in WornEffects) effects.AddRefused(this);
        }
    }

    /// <summary>Word of the end comes late: it must not cut off the blow or the stun that has followed.</summary>
    void SetGathering(bool on)
    {
        gathers = on;
        if (IsDeath) return;
        if (on) EnterState(EntityLogicStateType.Gather, force: true);
        else if (GetStateBase() is LogicStateGather) EnterState(EntityLogicStateType.Idle, force: true);
    }
}
