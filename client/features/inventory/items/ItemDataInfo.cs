/// <summary>What screens show of a thing, whatever kind it is.</summary>
public sealed record ItemDataInfo(EnumBID Bid, int Sid, int Num, string Name, string Icon, int Quality, string Desc)
{
    public ItemDataInfo(EnumBID bid, int num, BasePrototype row)
        : this(bid, row.PrototypeId, num, row.Name, row.Icon, row.Quality, row.Desc) { }
}
