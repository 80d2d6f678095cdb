/// <summary>The identity's outfit: trained attribute by attribute, and advanced when all are full.</summary>
public sealed partial class IdentityManager
{
    /// <summary>What has been trained at this stage, by attribute.</summary>
    readonly OrderedDictionary<int, int> trained = [];

    /// <summary>The row of the stage.</summary>
    public int equipDataId { get; private set; }

    public IdentityEquipPrototype? Stage => IdentityEquipPrototype.Of(equipDataId);

    /// <summary>The row of the piece that he wears for it.</summary>
    public int equipItemId => Stage?.GetEquipId((int)identityCamp) ?? 0;

    /// <summary>The stage's number.</summary>
    public int equipJie => Stage?.equipLevel ?? 0;

    /// <summary>What the next step takes: a training, or the advance once all is trained.</summary>
    public CostItemHelper? NextCost => IsEquipCanAdvance() ? Stage!.advanceCostItemHelper : Stage?.trainCostItemHelper;

    /// <summary>
    /// An outfit as a worn piece. Each attribute has the piece's own value, the caps of all earlier stages and what is trained.
    /// </summary>
    public static EquipInfo Outfit(IdentityEquipPrototype stage, int camp, IEnumerable<KeyValuePair<int, int>> trained)
    {
        var piece = new EquipInfo { IsWear = 1, IsBinding = 1, Pid = TimeManager.GetTimeStamp(), Sid = stage.GetEquipId(camp) };
        if (EquipPrototype.Of(piece.Sid) is not { } row) return piece;
        foreach (var (attribute, value) in trained)
        {
            int own = row.Value.GetValueOrDefault(attribute)?.FirstOrDefault() ?? 0;
            piece.AddCharAttr(new() { Key = attribute, Value = own + GetJieMaxAttrNum(stage.equipLevel - 1, attribute) + value });
        }
        return piece;
    }

    /// <summary>The caps of an attribute in all stages up to this one, added up.</summary>
    public static int GetJieMaxAttrNum(int jie, int attrId) => IdentityEquipPrototype.All
        .Where(stage => stage.equipLevel <= jie).DistinctBy(stage => stage.equipLevel)
        .SelectMany(stage => stage.equipAttrList).Where(entry => entry.attrId == attrId).Sum(entry => entry.maxNum);

    public IReadOnlyList<CharacterAttr> GetEquipTotalAddtionList() =>
        Stage is { } stage ? Outfit(stage, (int)identityCamp, trained).charAttrList : [];

    /// <summary>What has been trained of an attribute; none for one that the server hasn't named.</summary>
    public int? GetEqiupAttr(int attrId) => trained.TryGetValue(attrId, out int value) ? value : null;

    /// <summary>An attribute that the server hasn't named counts as full.</summary>
    public bool IsEquipCanAdvance() =>
        Stage is { equipAttrList: { Count: > 0 } caps } && !caps.Exists(cap => GetEqiupAttr(cap.attrId) < cap.maxNum);

    /// <summary>Another stage. Attributes that are new with it join those that are known.</summary>
    public void Advance(int dataId, IEnumerable<IdentityAttr> attributes)
    {
        foreach (var attribute in attributes) trained[attribute.Key] = attribute.Value;
        InitEquip(dataId);
    }

    /// <summary>An attribute that the server hasn't named before is ignored.</summary>
    public void UpdateEquipAttrValue(int attrId, int value)
    {
        if (!trained.ContainsKey(attrId)) return;
        trained[attrId] = value;
        InitEquip(equipDataId);
    }

    /// <summary>An item that trains or advances leads to the outfit's page.</summary>
    public void HandleIdentityItemUse(ItemPrototype item)
    {
        if (!HasIdentity)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.IdentityCannotUseItem, item.Name);
            return;
        }
        Screens.OpenMutexUI(EnumUIType.IdentityPanel, [(int)IdentityPanel.EnumIdentityUITabType.Equip]);
        switch ((EnumItemSubType)item.typeDetail, IsEquipCanAdvance())
        {
            case (EnumItemSubType.IdentityTrain, true): MessageTipsManager.ShowMessage(LangStringDefine.IdentityUseItemMustAdvance); break;
            case (EnumItemSubType.IdentityLevelUp, false): MessageTipsManager.ShowMessage(LangStringDefine.IdentityUseItemMustTrain); break;
        }
    }

    void SetEquip(int dataId, IEnumerable<IdentityAttr> attributes)
    {
        trained.Clear();
        Advance(dataId, attributes);
    }

    void ClearEquip()
    {
        trained.Clear();
        equipDataId = 0;
    }

    void InitEquip(int dataId)
    {
        equipDataId = dataId;
        if (Stage is not { } stage) LogCtrl.Error("获取身份装备配置失败 {0}", dataId);
        else EquipModule.Instance.UpdateEquip(EnumEquipPartType.Part_Avatar, Outfit(stage, (int)identityCamp, trained));
        CheckRedPoint();
    }

    /// <summary>An outfit has nothing to ask for at the end of its last stage, nor while its next one takes a higher level.</summary>
    public void CheckRedPoint()
    {
        if (!HasIdentity) return;       // the button's point asks him to choose one
        bool mayAdvance = Stage is { nextLevel: > 0 } stage && identityLevel >= stage.identityLevelLimit;
        bool affordable = NextCost is { } cost && cost.GetCostItemBindId(0)?.IsCostEnough(showTip: false) != false;
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.IdentityGrow, affordable && (mayAdvance || !IsEquipCanAdvance()));
    }
}
