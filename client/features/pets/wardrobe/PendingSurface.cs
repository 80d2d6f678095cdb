/// <summary>Looks of one kind that the player could unlock right now.</summary>
public sealed class PendingSurface(EnumSystemOpen pendingType) : PendingBase(pendingType)
{
    Dictionary<int, List<ILimitable>> MapLimit = [];
    HashSet<int> ready = [];

    public bool GetStatus(int id) => ready.Contains(id);

    public override void InitialData()
    {
        var module = AppearanceModule.Of(PendingType);
        MapLimit = (module?.GetDatas() ?? []).Where(row => module!.IsLockId(row.PrototypeId)).ToDictionary(
            row => row.PrototypeId, List<ILimitable> (row) => [.. row.GetLimits(), .. LimitFactory.CreateLimit(row.GetCostItem()) ?? []]);
        RefreshPending();
    }

    public override void RefreshPending()
    {
        ready = [.. MapLimit.Where(look => !LimitLockHelper.IsLimit(look.Value, showTips: false)).Select(look => look.Key)];
        SetPendingStatus(ready.Count > 0);
    }
}
