/// <summary>A piece in the bag that may be taken apart, with its row.</summary>
public sealed record EquipDecomposeData(EquipPrototype Data, EquipInfo Info);
