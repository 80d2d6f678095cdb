/// <summary>Wings, the flag of a battlefield, and the bodies that buffs lend.</summary>
public partial class CharacterEntity
{
    protected readonly EffectGroup wingParticleId = new();

    WingsPrototype? _wingsConfig;
    Node? tempFlagObj;
    int tempFlagPoint;

    public bool HasFlag { get; set; }

    /// <summary>Puts wings on; below 1 takes them off.</summary>
    public void SetWing(int id)
    {
        if (id < 1) ClearHangingObjs();
        else EquipHangingObjs(id);
    }

    public void EquipHangingObjs(int id, InstanceLoadedCallBack? fun = null)
    {
        if (id < 1) _wingsConfig = null;
        if (id < 1 || _wingsConfig?.PrototypeId == id) return;
        if (WingsPrototype.Of(id) is not { } row)
        {
            LogCtrl.Error("翅膀， 找不到配置 {0}", id);
            return;
        }
        _wingsConfig = row;
        if (row.Hangings.Count > 0) characterInstance?.CreateHangings(row.Hangings, () => LoadHangsComplete(_wingsConfig, fun));
        else
        {
            characterInstance?.DestoryHangingObjs();
            LoadHangsComplete(row, fun);
        }
    }

    public void ClearHangingObjs()
    {
        _wingsConfig = null;
        characterInstance?.DestoryHangingObjs();
        ClearHangingEffect();
    }

    public void ClearHangingEffect() => wingParticleId.Clear();

    /// <summary>Carries the flag of a row of the NPC table; below 1 drops it.</summary>
    public void SetGreatWallFlag(int flagId)
    {
        HasFlag = flagId > 0;
        CharacterInstance.GiveBack(tempFlagObj);
        tempFlagObj = null;
        if (NPCPrototype.Of(flagId) is not { } row) return;
        (tempFlagObj, tempFlagPoint) = (characterInstance?.Carry(row.ModelName), row.HangingPoint);
    }

    /// <summary>The flag loads at once and its bearer later: it mustn't walk about alone.</summary>
    public void UpdateGreateWallFlag()
    {
        if (tempFlagObj == null) return;
        tempFlagObj!.Active = characterInstance?.GetModelObj() != null;
        Attach(tempFlagObj, EAttachMode.Follow, tempFlagPoint);
    }

    /// <summary>Shows the body of a row of the equipment table, until the figure is dressed again.</summary>
    public void BuffChangeBody(int clothesId, InstanceLoadedCallBack? fun = null)
    {
        if (EquipPrototype.Of(clothesId)?.GetModelPath(sex) is not { } path) return;
        if (path == "") LogCtrl.Error("BuffChangeBody 找不到角色模型配置 {0}", clothesId);
        else characterInstance?.Create(path, LoadBodyComplete + fun, isAsync: !IsUser);
    }

    void LoadHangsComplete(WingsPrototype? config, InstanceLoadedCallBack? callBack)
    {
        ClearHangingEffect();
        callBack?.Invoke();
        if (config is not null) wingParticleId.Replace(this, [config.leftEffect, config.rightEffect]);
    }
}
