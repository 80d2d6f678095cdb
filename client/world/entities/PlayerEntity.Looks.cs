/// <summary>
/// What a player looks like. A transformation covers everything; below it comes the look of an identity, then fashion,
/// then the clothes that he wears.
/// </summary>
public partial class PlayerEntity
{
    const int identityModes = 4;

    readonly EffectGroup _weaponEffects = new(), _transformEffectId = new(), _transformWeaponEffectId = new();

    // What the server said last; -1 at first, so that a 0 counts as a change.
    internal int svrClothesId = -1, svrWeaponId = -1, svrTransformId = -1;
    int svrWeaponLevel = -1, svrExteriorId = -1, svrWingId = -1;

    // What that changed.
    bool HasTransformers, HasWeaponId, HasWeaponSLv;

    public long svrIdentityEquipId { get; set; }

    /// <summary>What he was last dressed by; screens dress their figures alike.</summary>
    public ChangeEquipInfo? CurrentEquipInfo { get; private set; }

    EffectGroup[] WornEffects => field ??= [_weaponEffects, _transformEffectId, _transformWeaponEffectId, wingParticleId];

    public void SetIdentityEquipId(int id) => svrIdentityEquipId = id;

    /// <summary>Notes what the server says he wears, and shows it.</summary>
    public virtual void ChangeEquip(ChangeEquipInfo? info, bool init)
    {
        if (info is null || characterInstance is null) return;
        CurrentEquipInfo = info;
        if (!HasModelBuff) HasTransformers = HasWeaponId = HasWeaponSLv = false;
        HasTransformers |= Take(ref svrTransformId, info.HasTransformers, info.Transformers);
        HasWeaponId |= Take(ref svrWeaponId, info.HasWeaponId, info.WeaponId);
        HasWeaponSLv |= Take(ref svrWeaponLevel, info.HasWeaponSLv, info.WeaponSLv);
        if (info.HasWing) svrWingId = info.Wing;
        if (info.HasFashionClothes) svrExteriorId = info.FashionClothes;
        if (info.HasClothes) svrClothesId = info.Clothes;
        if (info.HasIdentityEquip) svrIdentityEquipId = info.IdentityEquip;
        ChangeEquip(init: false, force: false);

        static bool Take(ref int known, bool given, int value)
        {
            if (!given || known == value) return false;
            known = value;
            return true;
        }
    }

    /// <summary>Shows what was noted. While a buff lends him a body that has to wait, unless it is forced.</summary>
    public void ChangeEquip(bool init, bool force)
    {
        if (!force && HasModelBuff) return;
        if (HasTransformers || svrTransformId > 0)
        {
            bool triesOn = IsUser && EntityManager.Instance.UserIsDressing;     // he looks right again when he is done
            if (!triesOn) ChangeTransform(svrTransformId);
            return;
        }
        if (!EquipIdentity())
        {
            ChangeExterior(svrExteriorId);
            SetWing(svrWingId);         // an identity may have taken them off
        }
        if (HasWeaponId) ChangeWeapon(svrWeaponId, svrWeaponLevel);
        else if (HasWeaponSLv) CreateWeaponEffect(svrWeaponId, svrWeaponLevel);
    }

    public void ChangeBody(int clothesId, InstanceLoadedCallBack? fun = null) =>
        LoadBody(ModelOf(clothesId, sex) ?? professionData?.lowModel, LoadBodyComplete + fun);

    public void ChangeWeapon(int weaponId, int weaponLevel, InstanceLoadedCallBack? fun = null)
    {
        string? paths = ModelOf(weaponId, sex) ?? professionData?.weapons;
        if (string.IsNullOrEmpty(paths)) LogCtrl.Error("获取武器路径失败");
        else characterInstance?.CreateWeapon(paths.Split(';'), LoadWeaponComplete + fun, isAsync: !IsUser);

        void LoadWeaponComplete() => CreateWeaponEffect(weaponId, weaponLevel);
    }

    /// <summary>Shows a fashion. Without such a row he is back in his clothes, and nobody is called.</summary>
    public void ChangeExterior(int exteriorId, InstanceLoadedCallBack? fun = null)
    {
        if (ExteriorPrototype.Of(exteriorId) is { } row) LoadBody(row.model, (() => LoadExteriorComplete(row)) + fun);
        else ChangeBody(svrClothesId);
    }

    /// <summary>Shows a transformation; below 1 gives him his own look back.</summary>
    public void ChangeTransform(int transformId, InstanceLoadedCallBack? fun = null)
    {
        if (characterInstance is null) return;
        foreach (var effects in WornEffects) effects.Clear();
        ClearHangingObjs();
        if (TransformersPrototype.Of(transformId) is { } row)
        {
            ReleaseMount();
            LoadBody(row.GetModelPath(sex), () => LoadTransformComplete(row, fun));
            if (row.GetWeaponPath(profession) is { Length: > 0 } weapons)
                characterInstance.CreateWeapon(weapons, () => LoadTransformWeaponComplete(row), !IsUser);
            EquipHangingObjs(row.wingId);
        }
        else if (!EquipIdentity())
        {
            ChangeExterior(svrExteriorId);
            ChangeWeapon(svrWeaponId, svrWeaponLevel);
            SetWing(svrWingId);
        }
    }

    /// <summary>Shows the look of his identity, if he fights in one.</summary>
    public bool EquipIdentity()
    {
        if (!IsIdentity(GetIntAttribute((int)EnumAttributeType.PKMode))) return false;
        ClearHangingObjs();
        ChangeBody((int)svrIdentityEquipId);
        ChangeWeapon(svrWeaponId, svrWeaponLevel);
        return true;
    }

    /// <summary>His mode of fighting has changed. What covers his own look goes on covering it, and gives way to the right one.</summary>
    public void ChangeIdentity(int cur, int last)
    {
        if (characterInstance is null || HasModelBuff || svrTransformId > 0 || PkModePrototype.Of(cur) is null) return;
        if (IsIdentity(cur))
        {
            if (!IsIdentity(last)) EquipIdentity();
        }
        else if (PkModePrototype.Of(last) is null or { group: identityModes }) ClearIdentity();
    }

    public void ClearIdentity()
    {
        ChangeExterior(svrExteriorId);
        if (svrWingId > 0) SetWing(svrWingId);
    }

    /// <summary>The glow of a strengthened weapon.</summary>
    public void CreateWeaponEffect(int weaponId, int weaponLevel) =>
        _weaponEffects.Replace(this, EquipPrototype.Of(weaponId)?.GetEffectList(weaponLevel));

    public void DestoryWeaponEffect() => _weaponEffects.Clear();
    public void DestoryTransformEffect() => _transformEffectId.Clear();
    public void DestoryTransformWeaponEffect() => _transformWeaponEffectId.Clear();

    public override void ShowWeaponEffect(bool show) => _weaponEffects.Show(show);

    public override void ShowPlayerEffect(bool show)
    {
        foreach (var effects in WornEffects) effects.Show(show);
    }

    public override void LoadInstanceComplete()
    {
        if (characterInstance is null) return;
        if (professionData is { } row)
        {
            LoadMoves(row);
            characterInstance.SetControllerBound(row.Body);
        }
        else LogCtrl.Error("{0} {1} 导致获取不到职业信息 加载动作失败", sex, profession);
        base.LoadInstanceComplete();
        RestAfterLoad();
        RefreshHeadTarget();
    }

    public override void LoadBodyComplete()
    {
        LoadInstanceComplete();
        RebuildMount();
    }

    /// <summary>Lets the body move as the profession does.</summary>
    public void LoadMoves(ProfessionChoicePrototype row)
    {
        var asset = CharacterInstance.LoadNow(new(ResourceAssetbundleDefine.PKG_ROLE_ANIMATOR, row.Animation));
        if (asset is ClipSet moves) characterInstance?.ChangeAnimatorController(moves);
        else LogCtrl.Error("  Error  ChangeAnimatorController " + row.Animation);
    }

    bool HasModelBuff => buffManager?.HasModelBuff() == true;

    static bool IsIdentity(int pkMode) => PkModePrototype.Of(pkMode) is { group: identityModes };

    /// <summary>None for no equipment, and for one that the table doesn't know.</summary>
    static string? ModelOf(int equipId, int sex)
    {
        var row = EquipPrototype.Of(equipId);
        if (row is null && equipId > 0) LogCtrl.Error(equipId + " EquipPrototype ID 不存在");
        return row?.GetModelPath(sex);
    }

    /// <summary>Better the plain body of his profession than none at all.</summary>
    void LoadBody(string? path, InstanceLoadedCallBack? loaded)
    {
        if (string.IsNullOrEmpty(path))
        {
            LogCtrl.Error("找不到角色模型配置");
            return;
        }
        characterInstance?.Create(path, () =>
        {
            if (characterInstance.GetModelObj() == null && professionData is { } row && row.lowModel != path)
                LoadBody(row.lowModel, loaded);
            else loaded?.Invoke();
        }, isAsync: !IsUser);
    }

    void LoadTransformComplete(TransformersPrototype row, InstanceLoadedCallBack? transformLoadCallBack)
    {
        LoadBodyComplete();
        transformLoadCallBack?.Invoke();
        _transformEffectId.Replace(this, row.effectTransformersId);
    }

    void LoadTransformWeaponComplete(TransformersPrototype row) => _transformWeaponEffectId.Replace(this, row.GetWeaponEffeect(profession));

    void LoadExteriorComplete(ExteriorPrototype row)
    {
        LoadInstanceComplete();
        LoadMountComplete();
        bool readable = Utilities.TryConvertToColor(row.color, out var colour);
        characterInstance?.ChangeClothColor(row.color != "", readable ? colour : Colour.White);
    }
}
