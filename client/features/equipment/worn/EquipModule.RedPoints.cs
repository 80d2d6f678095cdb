/*
 * Works out which upgrades the worn pieces can have now and whether the bag holds a stronger
 * piece, and sets the main screen's red points accordingly. CheckEquipCanOperate rebuilds
 * EquipOperateDict from equipDic, and CanOperate only reads that result, so its answers are as old
 * as the last check. UseEquipOperateItem goes the other way, from a material to an operation and a
 * worn piece that takes it. Both ways rest on Materials, so a changed cost there alters the red
 * points and the choice of piece alike.
 */
using static EnumEquipOperateUIType;
using CostItem = CostItemHelper.CostItem;

/// <summary>Points the player to upgrades that his bag pays for, and to better pieces in it.</summary>
public sealed partial class EquipModule
{
    /// <summary>
    /// An operation missing here gets no entry from CheckEquipCanOperate, so CanOperate answers
    /// false for it, as for Forge.
    /// </summary>
    static readonly EnumEquipOperateUIType[] pointedTo = [Strengthen, Refine, Wash, Advance, Rebuild];

    /// <summary>The worn pieces on which each operation can be done now; an operation without any has no entry.</summary>
    public Dictionary<EnumEquipOperateUIType, List<long>> EquipOperateDict { get; } = [];

    public bool CanOperate(EnumEquipOperateUIType operation, long pid) =>
        EquipOperateDict.GetValueOrDefault(operation)?.Contains(pid) == true;

    public void CheckRedPoints()
    {
        CheckEquipCanOperate();
        CheckBagEquip();
    }

    public void CheckEquipCanOperate()
    {
        // Emptied first, because an operation that is closed or no longer paid for is merely
        // skipped below and would keep its old pieces.
        EquipOperateDict.Clear();
        foreach (var operation in pointedTo)
        {
            if (!operation.IsOpen()) continue;
            // Goes through equipDic itself, so the identity's piece counts here, while
            // GetAllEquips leaves it out.
            List<long> ready = [.. equipDic.Values.Where(piece => IsPaidFor(operation, piece)).Select(piece => piece.Pid)];
            if (ready.Count > 0) EquipOperateDict[operation] = ready;
        }
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.IntensifyButton, EquipOperateDict.Count > 0);
        // Posted once the dictionary is complete, so that listeners find the new state;
        // EquipNewTips judges its offer again on it.
        Post(NotificationNames.EQUIP_REFRESH_RED_POINT);
    }

    /// <summary>By the base power, so that an upgraded piece doesn't hide a better one.</summary>
    public void CheckBagEquip()
    {
        // Pieces that level, profession or race forbid don't count, so a level gained can light
        // the point without any change in the bag.
        bool better = BagPieces.Exists(piece => piece.Row() is { } row && CanWear(row)
            && EquipEx.GetEquipBaseFight(piece) > EquipEx.GetEquipBaseFight(GetPartEquip(row.Part)));
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.PackageButton, better);
    }

    /// <summary>Opens the smith's window where a material is of use.</summary>
    public void UseEquipOperateItem(ItemPrototype data)
    {
        int item = data.PrototypeId;
        var operation = EquipItems.OperationOf(data);
        // Holds for a missing package module as well as for a count of zero.
        if (ModuleHelper.packageModule?.GetItemNum((int)EnumBID.Item, item) is not > 0) return;
        if (operation != None && !operation.IsOpen(tell: true)) return;
        // Comes after the check for an open operation, so the tips stay up when that check
        // refuses; an item without an operation just has them closed.
        Screens.CloseMutexUI(EnumUIType.ItemTipsUI);
        if (operation == None) return;
        if (operation == Forge)
        {
            // The first recipe that takes the item wins; without one the window opens with 0.
            var recipe = EquipForgePrototype.All.Find(row => row.Costs.Any(cost => cost.Takes(item)));
            EquipOperateUI.Open(Forge, recipe?.PrototypeId ?? 0);
            return;
        }
        // Pieces come in the order of their parts, so the first part that can use the material is
        // chosen. If there is none, the player is told and the window still opens, with pid 0.
        var served = GetAllEquips(operation).Find(piece => Takes(operation, piece, item));
        if (served is null) MessageTipsManager.ShowMessage(LangStringDefine.EquipNoneTakesItem, data.ColouredName());
        EquipOperateUI.Open(operation, served?.Pid ?? 0);
    }

    /// <summary>
    /// The protection of a strengthening is asked for separately, since Materials gives only the
    /// sources.
    /// </summary>
    static bool Takes(EnumEquipOperateUIType operation, EquipInfo piece, int item) =>
        Materials(operation, piece)?.Any(cost => cost.Takes(item)) == true
        || (operation == Strengthen && EquipStrengthenPrototype.NextFor(piece)?.Protection.Takes(item) == true);

    static bool IsPaidFor(EnumEquipOperateUIType operation, EquipInfo piece)
    {
        if (piece.Row() is not { } row || !row.IsCanCultivate(operation)) return false;
        // No cost at all (null) means there is no next step and fails, but an empty list passes,
        // because All holds for nothing.
        if (Materials(operation, piece)?.All(cost => cost.IsMet) != true) return false;
        // Only an advance that costs materials must also pass the level and money checks.
        return operation != Advance || row.AdvanceCost.Count == 0 || ReachesAdvance(row);
    }

    /// <summary>
    /// Both checks have to answer false for the advance to be within reach.
    /// </summary>
    static bool ReachesAdvance(EquipPrototype row) =>
        !EquipAdvanceUI.CheckLevel(row.PrototypeId) && !EquipAdvanceUI.CheckMoney(row.PrototypeId);

    /// <summary>What the piece's next step costs; none where there is no such step.</summary>
    static IEnumerable<CostItem>? Materials(EnumEquipOperateUIType operation, EquipInfo piece) => (operation, piece.Row()) switch
    {
        (Strengthen, { } row) => EquipStrengthenPrototype.NextFor(piece)?.SourceDataDict[row.Type].Sources,
        (Refine, _) => EquipRefinePrototype.NextFor(piece)?.Cost,
        (Wash, { WashCost: [var prior, var backup, ..] } row) => [CostItem.Of(prior, backup, GetWashCostNum(piece, row))],
        (Advance, { } row) => row.AdvanceCost.Select(CostItem.OfKind),
        (Rebuild, { } row) when !IsAllRebuildMax(piece, row) => row.RebuildCost.Select(CostItem.OfKind),
        _ => null,
    };
}
