public sealed partial class PackageModule
{
    /// <summary>Pieces of a higher quality are never offered for taking apart.</summary>
    const int bestToDecompose = 4;

    /// <summary>In the order of their slots.</summary>
    public List<EquipDecomposeData> GetAllCanDecomposeEquips()
    {
        var pieces = new List<EquipDecomposeData>();
        foreach (var item in GetAllDatas())
        {
            if (item.info is { HasEquipInfo: true } record && item.GetPrototype() is EquipPrototype { Quality: <= bestToDecompose } row)
                pieces.Add(new(row, record.EquipInfo));
        }
        return pieces;
    }
}
