/*
 * Shows a pet whose name, master and looks come from the server's records. RefreshEntity takes in
 * what a record holds, BuildEntityEnd then finds the table row and orders the model, and
 * LoadInstanceComplete gives the loaded model its acts, effects and bounds. Whether it is drawn
 * depends on its master and on the player's settings.
 */
using Engine.UI;

/// <summary>A player's pet.</summary>
public class OtherPetEntity : CharacterEntity
{
    readonly EffectGroup _birthEffects = new();
    /// <summary>
    /// Null until BuildEntityEnd has found the row; until then GetModelPath gives an empty path.
    /// </summary>
    PetBasisPrototype? _config;
    string _masterName = "";

    public long masterId { get; set; }

    /// <summary>Its master's.</summary>
    public long warGroupId { get; set; }

    /// <summary>
    /// Asked of the master each time, not stored. A master who is out of view, or no PlayerEntity,
    /// gives false.
    /// </summary>
    public override bool IsLeftOut => EntityManager.Instance.GetEntity(masterId) is PlayerEntity { IsLeftOut: true };

    public override EEntityType GetEntityType() => EEntityType.Pet;

    public override string GetModelPath() => _config?.Model ?? "";

    /// <summary>Until its master names it, it is called by its form.</summary>
    public override string GetEntityName(PBCharacterInfo record) =>
        record.CharName != "" ? record.CharName : PetBasisPrototype.Of(record.HasSid ? record.Sid : EntitySid)?.Name ?? "";

    /// <summary>As its plate shows it.</summary>
    public string GetMasterName() => _masterName;

    public override void RefreshEntity(PacketDistributed record)
    {
        base.RefreshEntity(record);
        if (record is not PBCharacterInfo info) return;
        // A record may be partial: what it lacks keeps its former value.
        if (info.HasMasterName)
        {
            _masterName = Markup.Literal(info.MasterName);
            RefreshHeadInfo();
        }
        if (info.HasCharName) Rename(info);
        if (info.HasMasterUid) masterId = info.MasterUid;
        if (info.HasWarGroupUid) warGroupId = info.WarGroupUid;
    }

    public override void BuildEntityEnd(PacketDistributed? record)
    {
        base.BuildEntityEnd(record);
        // Only while there is no model, so later refreshes don't load it again. EntitySid must be
        // known by now.
        if (characterInstance is null && (_config = PetBasisPrototype.Of(EntitySid)) is { } row) CreateModel(row.Model);
    }

    public override void LoadInstanceComplete()
    {
        // Without a row even the base's part is skipped.
        if (_config is not { } row) return;
        InitActStateList(row.ActLevel);
        _birthEffects.Replace(this, row.birthEffectList);
        base.LoadInstanceComplete();
        characterInstance?.SetControllerBound(row.Body);
        // It has had no acts until now.
        EnterState(GetStateBase()?.GetLogicStateType() ?? EntityLogicStateType.Idle, force: true);
    }

    /// <summary>It is hidden with its master.</summary>
    public override void ChangeLayer()
    {
        if (IsLeftOut || !EntityManager.Instance.DrawsOthers) SetLayers(Layers.None, Layers.None);
        else SetLayers(UserController.PetLayer);
    }

    public override void Release()
    {
        _birthEffects.Clear();
        base.Release();
    }
}
