/// <summary>Players that only a screen shows. The screen ends one with <see cref="EntityManager.RemoveCharacter"/>.</summary>
public partial class PlayerEntity
{
    static long lastDisplayId;

    int? displayLayer;

    /// <summary>Dresses and arms the figure in the background. Fashion, wings, glow and moves are left to whoever is called back.</summary>
    /// <param name="changeEquipInfo">None: as somebody who wears nothing.</param>
    /// <param name="isSetSelfProfession">It takes profession and sex from the player at this computer.</param>
    public void CreateRole(ProfessionChoicePrototype? professionChoicePrototype, ChangeEquipInfo? changeEquipInfo,
        InstanceLoadedCallBack? fun, bool isSetSelfProfession = false, bool isAsync = true)
    {
        if (professionChoicePrototype is not { } row)
        {
            LogCtrl.Error("创建角色 选择职业信息 配置找不到 {0}", entityId);
            return;
        }
        if (entityId == 0)
        {
            SetEntityID(--lastDisplayId);
            EntityManager.Instance.AddCharacterToMap(this);         // effects find their figure there
        }
        if (isSetSelfProfession && EntityManager.User is { } user)
        {
            var record = new PBCharacterInfo();
            record.AddCharAttr(new() { Key = (int)EnumAttributeType.Profession, Value = user.profession });
            record.AddCharAttr(new() { Key = (int)EnumAttributeType.Sex, Value = user.sex });
            SetAttributeData(record);
        }
        professionData = row;
        displayLayer ??= UserController.PlayerLayer;
        characterInstance ??= ActorManager.Instance.GetCharacterInstance(this);
        characterInstance.Create(changeEquipInfo is null ? row.GetModelPath() : PartsOf(row, changeEquipInfo), fun, isAsync);
    }

    /// <summary>The figure stays on this layer with all that it gets, whoever is hidden in the world.</summary>
    public void SetDisplayLayer(int layer)
    {
        displayLayer = layer;
        ChangeLayer();
    }

    static AssetBundleBatch[] PartsOf(ProfessionChoicePrototype row, ChangeEquipInfo outfit)
    {
        string weapons = outfit.WeaponId == 0 ? row.weapons : ModelOf(outfit.WeaponId, (int)row.sex) ?? "";
        string body = ModelOf(outfit.Clothes, (int)row.sex) is { Length: > 0 } clothes ? clothes : row.lowModel;
        return [.. CharacterInstance.WeaponBatch(weapons.Split(';')), new(ResourceAssetbundleDefine.PKG_ROLE_PLAYER, body)];
    }
}
