/// <summary>The kinds of looks that grow, and the tabs of their window.</summary>
public enum EnumFancyDressUIType { None, Appellation, Fashion, Wings }

/// <summary>How far one group has grown: its row, and the experience within that level.</summary>
public sealed record FancyDressRecord(int TemplateID, int Exp, int Power, int GroupID);

/// <summary>What a feeding has made of a group.</summary>
/// <param name="Data">None when the table lacks the record's row.</param>
public sealed record FancyDressUpdateData(GrowthPrototype? Data, FancyDressRecord ServerData);

/// <summary>How far all groups of one kind have grown, and which are locked.</summary>
/// <param name="notification">Tells of a feeding, with a <see cref="FancyDressUpdateData"/>.</param>
public sealed class FancyDressBook(string notification, Func<IEnumerable<GrowthPrototype>> table)
{
    readonly Dictionary<int, FancyDressRecord> records = [];

    public string Notification => notification;

    /// <summary>The piece of the wardrobe that a level shows this player; none for an appellation.</summary>
    public static AppearancePrototype? LookOf(GrowthPrototype row) => row switch
    {
        ExteriorFosterPrototype fashion =>
            ExteriorModule.Instance.Row(fashion.UnlockFashionId.ElementAtOrDefault(EntityManager.User?.sex ?? 0)),
        WingsFosterPrototype wings => WingsModule.Instance.Row(wings.UnlockWings.FirstOrDefault()),
        _ => null,
    };

    public GrowthPrototype? Row(int id) => table().FirstOrDefault(row => row.PrototypeId == id);

    public FancyDressRecord? GetServerData(int groupId) => records.GetValueOrDefault(groupId);

    /// <summary>Stands in for a record that the server hasn't sent.</summary>
    public static FancyDressRecord GenerateInitServerData(GrowthPrototype data) => new(data.PrototypeId, Exp: 0, Power: 0, data.Group);

    /// <summary>None without a record.</summary>
    public GrowthPrototype? CurrentRow(int groupId) => GetServerData(groupId) is { } record ? Row(record.TemplateID) : null;

    public List<GrowthPrototype> GetList() => GrowthPrototype.Reached(table(), group => GetServerData(group)?.TemplateID);

    /// <summary>Why it is locked; empty when it isn't.</summary>
    public string LockOf(GrowthPrototype row)
    {
        if (row.LockOf(Row(row.UnlockId), CurrentRow) is { Length: > 0 } reason) return reason;
        bool lacksLook = row switch
        {
            ExteriorFosterPrototype { UnlockFashionId: [_, ..] ids } => ids.All(ExteriorModule.Instance.IsLockId),
            WingsFosterPrototype { UnlockWings: [_, ..] ids } => ids.All(WingsModule.Instance.IsLockId),
            _ => false,
        };
        return lacksLook ? Lang.Transform_Limit_PreviousId.With(LookOf(row)?.Name) : "";
    }

    /// <summary>The groups that he can feed now.</summary>
    public List<int> Hungry() =>
        [.. records.Keys.Where(group =>
            CurrentRow(group) is { NextId: not 0 } row && LockOf(row) == "" && row.Cost.Exists(cost => cost.IsMet))];

    public void Take(IEnumerable<FancyDressRecord> pushed, bool complete)
    {
        if (complete) records.Clear();
        foreach (var record in pushed) records[record.GroupID] = record;
    }
}
