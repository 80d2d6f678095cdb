using Engine.UI;

/// <summary>The model, and what hangs on it.</summary>
public partial class CharacterEntity
{
    /// <summary>Made when a model is first needed; its body comes later.</summary>
    public CharacterInstance? characterInstance { get; protected set; }

    /// <summary>What stands on the ground: the mount while there is one.</summary>
    public CharacterInstance? curInstance => mountInstance ?? characterInstance;

    /// <summary>Rises whenever bones come or go: what hangs on one has to look for it again.</summary>
    public int ModelChanges { get; internal set; }

    /// <summary>The layer for effects on it: they hide with it, and go into a screen with it.</summary>
    public int EffectLayer { get; private set; }

    /// <summary>It is a player who is one too many for the number that the settings show, or his pet.</summary>
    public virtual bool IsLeftOut { get; set; }

    public virtual string GetModelPath() => "";

    /// <summary>Where things over its head belong; none as long as it has no model.</summary>
    public virtual Node? GetHeadUIBone() => (isMount ? curInstance : characterInstance)?.NamePlace;

    public Node? GetBoneByIndex(int index) => characterInstance?.GetBoneByIndex(index);

    /// <summary>Brings the model in line with the entity.</summary>
    public void RefreshInstance(bool pos, bool dir, bool id)
    {
        if (curInstance is not { } model) return;
        if (dir) model.SetRotation(forward);
        if (pos) SetPosition(position);
        if (!id || model.entityId == entityId) return;
        model.entityId = entityId;
        model.Name = $"{entityName} ({entityId})";
    }

    /// <summary>The body is there.</summary>
    public virtual void LoadInstanceComplete()
    {
        if (characterInstance is { } model && !IsInScreen)
        {
            RefreshInstance(true, true, true);
            Notify(NotificationNames.CREAT_HEAD_UI, this, entityId);
            if (!CommonMathUtils.floatEqual(SacleModel, 1)) model.tran.LocalScale = new(SacleModel);
        }
        ReplayMountAct();
        if (tbChatBubble is not null) ChatModule.Running?.ShowPendingBubble(this);
    }

    /// <summary>Another body has taken the place of the last.</summary>
    public virtual void LoadBodyComplete() { }

    public virtual void ActiveCharacterInstance(bool active) => ObjectCommon.SetObjActive(characterInstance?.tran, active);

    public virtual void ChangeLayer() => SetLayers(UserController.NpcLayer);

    public virtual void ShowPlayerEffect(bool show) { }
    public virtual void ShowWeaponEffect(bool show) { }

    public void TakeUpWeapon() => characterInstance?.TakeUpWeapon();
    public void PackUpWeapon() => characterInstance?.PackUpWeapon();

    /// <summary>Tints the figure; each part from 0 to 255.</summary>
    public void ChangeMainColor(int r, int g, int b) => characterInstance?.ChangeMainColor(r, g, b);

    public void RevertMainColor() => characterInstance?.RevertMainColor();

    /// <summary>Hangs something on the figure. Only a bone carries it by itself: for other modes call this every frame.</summary>
    public void Attach(Node? tran, EAttachMode attachMode, int bone, Vector3 offset = default, EAttachType attachType = EAttachType.Entity)
    {
        if (tran == null || characterInstance is not { } body) return;
        var model = attachType is EAttachType.AdaptEntity or EAttachType.Mount ? mountInstance ?? body : body;
        switch (attachMode)
        {
            case EAttachMode.UserBone: model.AttachingSth(tran, bone, offset); break;
            case EAttachMode.Follow: model.MoveObjectToPosition(bone, tran, offset); break;
            case EAttachMode.MainWeapon or EAttachMode.MinorWeapon: body.WeaponAttachingSth(tran, attachMode, offset); break;
            case EAttachMode.LeftWing or EAttachMode.rightWing: body.WingAttachingSth(tran, attachMode, offset); break;
        }
    }

    /// <summary>Shows an effect on the figure; gives the attach id, 0 when it was refused.</summary>
    public long AddEffect(int effectId) => ParticelAttachManager.Instance.AddAttachFxByEffectID(effectId, entityId);

    /// <summary>Makes the model and loads its body in the background.</summary>
    protected void CreateModel(string path, int warmUpCount = 1)
    {
        characterInstance ??= ActorManager.Instance.GetCharacterInstance(this);
        characterInstance.Create(path, LoadInstanceComplete, isAsync: true, warmUpCount);
    }

    /// <summary>Puts the figure, its mount and all they carry on one layer, and its effects on another.</summary>
    protected void SetLayers(int modelLayer, int effectLayer = GameLayer.Nothing)
    {
        EffectLayer = effectLayer;
        if (characterInstance is null) return;
        characterInstance.tran.SetLayer(modelLayer);
        mountInstance?.tran.SetLayer(modelLayer);
        ParticelAttachManager.Instance.SetParticleLayer(entityId, effectLayer);
    }
}
