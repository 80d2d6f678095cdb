/// <summary>Attack modes and kill values.</summary>
public sealed partial class CharacterHelp
{
    /// <summary>The colour of a name with so much blood on it; empty for none. A band's top has the next band's colour.</summary>
    public static string GetKillValueColor(int value) =>
        KillPrototype.All.Find(row => row.killMin <= value && value < row.killMax)?.color ?? "";

    /// <summary>What a player's kill value does to him. Here a band's top still belongs to it.</summary>
    public static string GetKillValueDescribe(BaseEntity? player)
    {
        if (player is null) return "";
        int value = player.GetIntAttribute((int)EnumAttributeType.KillValue);
        foreach (var band in KillPrototype.All
            .Where(row => row.killMin <= value && value <= row.killMax))
        {
            if (band.buffId < 1) break;
            if (BuffPrototype.Of(band.buffId) is { } buff)
                return Lang.Tip_KillValue.With(value, buff.Desc);
        }
        return Lang.Tip_KillNoneValue.With(value);
    }

    /// <summary>The mode of that id, or else the first of that group.</summary>
    public static PkModePrototype? GetPkModelData(int id)
    {
        var modes = PkModePrototype.All;
        var mode = modes.Find(row => row.PrototypeId == id) ?? modes.Find(row => row.group == id);
        if (mode is null) LogCtrl.Error(" Get PK Mode Data Is Null " + id);
        return mode;
    }
}
