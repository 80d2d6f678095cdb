/// <summary>Which gem sits in which hole, as the server says: the player's own, and those of the one he looks at.</summary>
public sealed partial class GemModule : BaseObject, IServerMessage
{
    readonly Dictionary<int, GemHoleData> allHoleDict = [], allOtherHoleDict = [];

    public static GemModule Instance => ModuleManager.Instance.GetModule<GemModule>()!;

    /// <summary>By the part of the equipment, in the order of their first holes.</summary>
    public OrderedDictionary<int, GemSlotData> AllSlotDict { get; } = [];

    /// <summary>By kind, in table order.</summary>
    public Dictionary<int, List<ItemPrototype>> AllGemDict { get; } = [];

    /// <summary>The resonance in force; 0 for none.</summary>
    public int WorkingSyntonyId { get; set; }

    /// <summary>The inlay page lists only bound gems.</summary>
    public bool OnlyShowBand { get; set; }

    public GemHoleData? GetHoleDataById(int holeId) => allHoleDict.GetValueOrDefault(holeId);

    public GemHoleData? GetOtherHoleDataById(int holeId) => allOtherHoleDict.GetValueOrDefault(holeId);

    public List<GemHoleData> HolesOf(int part) => HoleIds(part).ConvertAll(id => allHoleDict[id]);

    public List<GemHoleData> OtherHolesOf(int part) => HoleIds(part).ConvertAll(id => allOtherHoleDict[id]);

    /// <summary>The open hole that gains most from gems of that kind; none when all are locked.</summary>
    public GemHoleData? HoleFor(ItemPrototype gem) => allHoleDict.Values
        .Where(hole => hole.Hole.HoleGemType == gem.typeDetail && hole.IsOpenAt(EntityManager.User?.level ?? 0))
        .MinBy(hole => hole.Gem?.ItemLevel ?? 0);

    public void SetOtherHoleDataById(int holeId, int GemId)
    {
        if (ItemPrototype.Of(GemId) is { } gem) GetOtherHoleDataById(holeId)?.LoadGem(gem);
    }

    public void ClearAllOtherHoldData()
    {
        foreach (var hole in allOtherHoleDict.Values) hole.UnloadGem();
    }

    /// <summary>Makes these the gems of the player who is looked at.</summary>
    public void ShowOthers(IEnumerable<GemInfo> gems)
    {
        ClearAllOtherHoldData();
        foreach (var gem in gems)
        {
            if (GetOtherHoleDataById(gem.PosId) is null) LogCtrl.Error($"GCViewOtherPlayerResult 找不到HoleId为{gem.PosId}的孔！");
            else SetOtherHoleDataById(gem.PosId, gem.Sid);
        }
    }

    public void SwitchGemListShowState() => OnlyShowBand = !OnlyShowBand;

    /// <summary>Whether the bag has a bound gem that is better than what the hole holds.</summary>
    public bool CheckHoleCanInlayById(int holeId) =>
        SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.GemOperate)
        && GetHoleDataById(holeId) is { } hole && hole.IsOpenAt(EntityManager.User?.level ?? 0)
        && ModuleHelper.packageModule is { } bag && bag.AllTypeBoundGemMaxLevelDict.TryGetValue(hole.Hole.HoleGemType, out int best)
        && (hole.Gem is null || hole.Gem.ItemLevel < best);

    public bool CheckSlotCanInlayById(int slotId) => HoleIds(slotId).Exists(CheckHoleCanInlayById);

    public bool CheckAnyHoleCanInlay() => allHoleDict.Keys.Any(CheckHoleCanInlayById);

    public override void CheckRedPoint()
    {
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.GemOperate, CheckAnyHoleCanInlay());
        Post(NotificationNames.GEM_REFRESH_RED_POINT);
    }

    protected override void OnLoad()
    {
        int holes = HolePrototype.All.Count;
        for (int id = 1; id <= holes; id++)
        {
            if (HolePrototype.Of(id) is { } row) AddHole(row);
            else LogCtrl.Error($"没有找到HoleId为{id}的宝石孔，请检查HolePrototype与表中数据是否匹配！");
        }
        var gems = ItemPrototype.All.Where(row => row.type == EnumItemType.Gem);
        foreach (var kind in gems.GroupBy(row => row.typeDetail)) AllGemDict[kind.Key] = [.. kind];
    }

    List<int> HoleIds(int part) => AllSlotDict.TryGetValue(part, out var slot) ? slot.HoleIdList : [];

    void AddHole(HolePrototype row)
    {
        (allHoleDict[row.PrototypeId], allOtherHoleDict[row.PrototypeId]) = (new(row), new(row));
        AllSlotDict.TryAdd(row.HoleEquipType, new());
        AllSlotDict[row.HoleEquipType].HoleIdList.Add(row.PrototypeId);
    }
}
