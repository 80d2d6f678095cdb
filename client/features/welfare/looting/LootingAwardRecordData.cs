/// <summary>One prize of a past draw, with all who won it.</summary>
/// <param name="time">Milliseconds since 1970.</param>
/// <param name="Index">0 for the newest.</param>
public sealed record LootingAwardRecordData(long time, List<string> Names, List<Iteminfo> iteminfos, int Index);
