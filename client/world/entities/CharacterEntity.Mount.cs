/// <summary>Riding. A mount is a model of its own; once both have loaded, the rider hangs on its saddle.</summary>
public partial class CharacterEntity
{
    /// <summary>
    /// Filled when the rider is seated or the row changes within a model group, and emptied by
    /// ReleaseMount and by Release of the entity.
    /// </summary>
    readonly EffectGroup _mountEffects = new();
    InstanceLoadedCallBack? MountLoadCallBack;
    /// <summary>
    /// Raised when the mount's body has loaded, lowered once the rider is seated or the mount is
    /// released. In between, OnUpdate tries to seat him every frame.
    /// </summary>
    bool _waitAttachMount;

    public CharacterInstance? mountInstance { get; private set; }

    /// <summary>The row of what it rides.</summary>
    public MountPrototype? mountConfig { get; private set; }

    /// <summary>What the server said last.</summary>
    public bool isMount { get; private set; }

    public int mountId { get; set; }

    /// <summary>
    /// Weapons go away only on a mount whose row has takeWeapon false; on foot, or with no row,
    /// they come out.
    /// </summary>
    public void HandleWeaponState()
    {
        if (mountInstance is not null && mountConfig is { takeWeapon: false }) PackUpWeapon();
        else TakeUpWeapon();
    }

    /// <summary>Mounts; below 1 dismounts.</summary>
    public void SetMount(int id)
    {
        (mountId, isMount) = (id, id > 0);
        StartMount(id);
    }

    /// <summary>
    /// Leaves mountId and isMount alone, unlike SetMount. A row of the same modelGroupId keeps the
    /// loaded model and only swaps row and effects, so fun isn't called then; on foot the group is
    /// null, which differs from any row's, and a model is made.
    /// </summary>
    public void StartMount(int id, InstanceLoadedCallBack? fun = null)
    {
        if (id < 1) ReleaseMount();
        else if (MountPrototype.Of(id) is not { } row) LogCtrl.Error("上坐骑失败， 找不到配置 {0}", id);
        else if (mountConfig?.modelGroupId != row.modelGroupId) CreateMount(row, fun);
        else if (mountConfig != row)
        {
            mountConfig = row;
            AddMountEffect();
        }
    }

    public void LoadMountComplete()
    {
        RebuildMount();
        MountLoadCallBack?.Invoke();
        _waitAttachMount = true;
    }

    public void RebuildMount()
    {
        if (mountInstance is null) return;
        Place(mountInstance);
        ReplayMountAct();
    }

    /// <summary>Seats the rider as soon as there are both.</summary>
    public void WaitAttachMount()
    {
        // A rider whose body is still loading has no model object, so the flag stays up and the
        // next frame tries again.
        if (!_waitAttachMount || mountInstance is null || mountConfig is not { } row || characterInstance?.GetModelObj() == null) return;
        // A refused attachment also leaves the flag up.
        if (!mountInstance.AttachingSth((int)row.attachBoneId, characterInstance, (int)row.playerBoneId)) return;
        _waitAttachMount = false;
        ChangeLayer();
        AimCamera();
        AddMountEffect();
        HandleWeaponState();
        ReplayMountAct();
        RefreshHeadTarget();
    }

    public void ReleaseMount()
    {
        (mountConfig, _waitAttachMount) = (null, false);
        DestoryMountEffect();
        // The row and the flag are cleared before this return, so a wait for seating ends even
        // when there is no model to take away.
        if (characterInstance is not { } rider || mountInstance is not { } mount) return;
        // The rider comes off before the mount is removed, and is then put on the ground at the
        // entity's own position.
        mount.UnattachSth(rider);
        Place(rider);
        ActorManager.Instance.RemoveInstance(mount);
        // From here curInstance is the figure again; the head and camera calls below depend on
        // that.
        mountInstance = null;
        ModelChanges++;
        _curState?.Play();
        TakeUpWeapon();
        RefreshHeadTarget();
        AimCamera();
    }

    public void AddMountEffect() => _mountEffects.Replace(this, mountConfig?.mountEffect);

    public void DestoryMountEffect() => _mountEffects.Clear();

    /// <summary>The plate and the numbers of a fight look for the head again.</summary>
    protected void RefreshHeadTarget() => Notify(NotificationNames.HEAD_REFRESH_TARGET, this, entityId);

    void CreateMount(MountPrototype row, InstanceLoadedCallBack? fun)
    {
        // Must come before the new row is stored, since releasing sets mountConfig to null.
        ReleaseMount();
        (mountConfig, MountLoadCallBack) = (row, fun);
        AddEffect(row.effectId);
        var mount = mountInstance = ActorManager.Instance.GetCharacterInstance(this);
        (mount.entityId, mount.Name) = (entityId, $"坐骑 {entityName}");
        mount.SetControllerBound(row.Body);
        Place(mount);
        AimCamera();
        // Comes last because LoadMountComplete needs mountInstance and the callback in place. The
        // player's own mount isn't loaded in the background.
        mount.Create(row.modelMount, LoadMountComplete, isAsync: !IsUser);
    }

    void Place(CharacterInstance model) => model.tran.Place(position, Rotations.Look(forward), model.tran.LocalScale);

    /// <summary>The camera follows what the player at this computer stands on the ground with.</summary>
    internal void AimCamera()
    {
        if (IsUser) TPCamera.instance.target = curInstance?.tran;
    }
}
