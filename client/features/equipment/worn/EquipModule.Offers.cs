/// <summary>Offers better pieces of the bag to be put on, one at a time.</summary>
public sealed partial class EquipModule
{
    readonly Queue<EquipInfo> tempTipsQueue = [];

    static List<EquipInfo> BagPieces => ModuleHelper.packageModule?.GetAllEquip() ?? [];

    static EquipNewTips? OpenOffer => Screens.GetUI<EquipNewTips>(EnumUIType.NewEquipTipsUI);

    public void AddNewEquipTipsItem(EquipInfo? info)
    {
        if (info is null || CinemaManager.IsShowing || ModuleHelper.packageModule?.GetPackItemByPid(info.Pid) is null) return;
        if (tempTipsQueue.Any(waiting => waiting.Pid == info.Pid) || info.Row() is not { } row || !CanWear(row)) return;
        if (info.IsBinding == 0)
        {
            LogCtrl.Debug("装备为非绑，被过滤");
            return;
        }
        if (!BeatsWorn(info) || OpenOffer?.Equals(info) == true) return;
        tempTipsQueue.Enqueue(info);
        if (OpenOffer is null) handleNewTips(null);
    }

    /// <summary>Takes the next piece out of the queue.</summary>
    public EquipInfo? GetNewTipsEquip() => tempTipsQueue.TryDequeue(out var next) ? next : null;

    /// <summary>It is still in the bag, and still the better piece.</summary>
    public bool IsWorthOffering(EquipInfo info) => ModuleHelper.packageModule?.GetPackItemByPid(info.Pid) is not null && BeatsWorn(info);

    /// <summary>By the whole power, upgrades included.</summary>
    bool BeatsWorn(EquipInfo info) =>
        info.Row() is { } row && (GetPartEquip(row.Part) is not { } worn || EquipEx.GetEquipFight(worn) < EquipEx.GetEquipFight(info));

    void handleNewTips(Notification? notification)
    {
        while (tempTipsQueue.TryPeek(out var next) && !IsWorthOffering(next)) tempTipsQueue.Dequeue();
        if (tempTipsQueue.Count > 0) Screens.OpenUI(EnumUIType.NewEquipTipsUI);
    }

    /// <summary>The new level may allow the strongest piece of a part, or an advance.</summary>
    void handleLevelUp(Notification notification)
    {
        var owned = BagPieces.Where(static piece => piece is { IsBinding: not 0 } && piece.Row() is not null);
        foreach (var ofPart in owned.GroupBy(static piece => piece.Row()!.Part))
            AddNewEquipTipsItem(ofPart.MaxBy(EquipEx.GetEquipFight));
        CheckRedPoints();
    }
}
