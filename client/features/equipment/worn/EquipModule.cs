/// <summary>What the player wears, as the server says.</summary>
public sealed partial class EquipModule : BaseObject, IServerMessage
{
    readonly SortedDictionary<EnumEquipPartType, EquipInfo> equipDic = [];

    public static EquipModule Instance => ModuleManager.Instance.GetModule<EquipModule>()!;

    static int PlayerLevel => EntityManager.User?.GetIntAttribute((int)EnumAttributeType.Level) ?? 0;

    /// <summary>In the order of their parts, without the identity's.</summary>
    IEnumerable<EquipInfo> OwnPieces => equipDic.Where(worn => worn.Key != EnumEquipPartType.Part_Avatar).Select(worn => worn.Value);

    /// <summary>None where the player wears nothing.</summary>
    public EquipInfo? GetPartEquip(EnumEquipPartType part) => equipDic.GetValueOrDefault(part);

    /// <summary>What the player wears in the place of such a piece; none either for a kind that isn't for him.</summary>
    public EquipInfo? GetRival(EquipPrototype row) => row.FitsProfession ? GetPartEquip(row.Part) : null;

    public bool CheckPartHasEquip(EnumEquipPartType part) => equipDic.ContainsKey(part);

    public EquipInfo? GetEquipByPid(long pid) => equipDic.Values.FirstOrDefault(piece => piece.Pid == pid);

    /// <summary>The worn pieces whose rows allow that operation.</summary>
    public List<EquipInfo> GetAllEquips(EnumEquipOperateUIType t) =>
        [.. OwnPieces.Where(piece => t == EnumEquipOperateUIType.None || piece.Row()?.IsCanCultivate(t) == true)];

    public int GetWearEquipCount() => OwnPieces.Count();

    /// <summary>The level of the suit.</summary>
    public int GetEquipSmallestStrengthenLevel() => OwnPieces.Select(piece => piece.Slevel).DefaultIfEmpty().Min();

    /// <summary>The identity's piece counts too.</summary>
    public int GetEquipNumByStrengthenLevel(int level) => equipDic.Values.Count(piece => piece.Slevel >= level);

    public bool IsActiveSuitProp()
    {
        int level = GetEquipSmallestStrengthenLevel();
        return level >= EquipStrengthenPrototype.FirstSuitLevel
            && GetEquipNumByStrengthenLevel(level) >= EquipStrengthenPrototype.Of(level)?.SuitLimit;
    }

    /// <summary>The level whose suit bonus he has; none without one.</summary>
    EquipStrengthenPrototype? Suit => IsActiveSuitProp() ? EquipStrengthenPrototype.Of(GetEquipSmallestStrengthenLevel()) : null;

    /// <summary>Whether the player's people use equipment of this kind. Professions 1 to 3 belong to one, 4 to 6 to the other.</summary>
    public bool IsYourRace(int race) => (race, EntityManager.User?.profession) is not ((1, 4 or 5 or 6) or (2, 1 or 2 or 3));

    /// <summary>The types 1 to 3 belong to the professions of that number.</summary>
    public static bool IsThisEquipFitForMe(int equipType) =>
        equipType > 3 || (equipType > 0 && equipType == EntityManager.User?.profession);

    /// <summary>Whether level, profession and race let the player put it on.</summary>
    public bool CanWear(EquipPrototype row) => PlayerLevel >= row.Level && row.FitsProfession && IsYourRace(row.Race);

    /// <summary>Puts a piece on and gives its part; one without a row can't be worn.</summary>
    public EnumEquipPartType UpdateEquip(EquipInfo info)
    {
        if (info.Row() is not { } row) return EnumEquipPartType.None;
        UpdateEquip(row.Part, info);
        return row.Part;
    }

    public void UpdateEquip(EnumEquipPartType part, EquipInfo? info)
    {
        if (info is null) equipDic.Remove(part);
        else equipDic[part] = info;
    }

    protected override void OnLoad()
    {
        Listen(NotificationNames.EQUIP_NEW_TIPS, handleNewTips);
        Listen(NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE, handleLevelUp);
    }
}
