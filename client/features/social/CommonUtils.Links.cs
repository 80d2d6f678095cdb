/// <summary>The texts that stand for a thing within chat messages: "[msg:4:name:quality:kind|id|...]".</summary>
public static partial class CommonUtils
{
    const int itemInChat = 4;

    public static string ItemToString(PackageItem? item)
    {
        if (item is null) return "";
        if (item is { bid: (int)EnumBID.Equip, info: { HasEquipInfo: true } info }) return ToEquipString(info.EquipInfo);
        return Link(item.itemName, item.quality, (EnumBID)item.bid, item.prototypeId, item.num);
    }

    public static string ItemToString(ItemPrototype? item) =>
        item is null ? "" : Link(item.Name, item.Quality, EnumBID.Item, item.PrototypeId, 1);

    /// <summary>A piece of equipment with all that makes it this one; empty for one that no table knows.</summary>
    public static string ToEquipString(EquipInfo? info)
    {
        if (info is null || EquipPrototype.Of(info.Sid) is not { } row) return "";
        string washed = string.Join('=', info.saveWashInfoListList.Select(wash => $"{wash.AttrId}#{wash.AttrVal}"));
        string attributes = string.Join('=', info.charAttrList.Select(attribute => $"{attribute.Key}#{attribute.Value}"));
        return Link(row.Name, row.Quality, EnumBID.Equip, info.Sid, info.Slevel, info.Rlevel, washed == ""
            ? "0"
            : washed, info.SkillID, attributes,
            info.HasMakeType ? info.MakeType : 0, info.HasMakerName ? Field(info.MakerName) : "0");
    }

    /// <summary>A name may hold the signs that end a tag or part its fields. Their wide twins look the same.</summary>
    static string Field(string name) => name.Replace(']', '］').Replace(':', '：').Replace('|', '｜');

    static string Link(string name, int quality, EnumBID kind, params object[] fields) =>
        $"[msg:{itemInChat}:{Field(name)}:{quality}:{(int)kind}|{string.Join('|', fields)}]";
}
