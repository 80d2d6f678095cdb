/// <summary>
/// How rewards stand in tables: entries between "|", their fields between ",". A filter field of 0 lets everyone pass.
/// An entry that is too short is logged and left out; a field that is no number fails the whole text.
/// </summary>
public sealed partial class GameReward
{
    /// <summary>Entries of "type,count" or "type,id,count".</summary>
    public static List<GameReward> ConvertRewards(string? str) => Collect(str, ConvertReward);

    public static GameReward? ConvertReward(string? str) => ConvertReward(str, [',']);

    public static GameReward? ConvertReward(string? str, char[] chars)
    {
        if (!string.IsNullOrEmpty(str)) return ConvertReward(Fields(str, chars));
        LogError("ConverReward Is Null.  Str : " + str);
        return null;
    }

    public static GameReward? ConvertReward(string[]? strs)
    {
        switch (strs)
        {
            case null or { Length: < 2 }:
                LogError("ConverReward Is Null");
                return null;
            case [var type, var count]: return new(Number(type), 0, Number(count));
            default: return new(Number(strs[0]), Number(strs[1]), Number(strs[2]));
        }
    }

    /// <summary>
    /// Entries of "type,id,count" or "type,id,count,race", for a player of the given race; none when nothing stands between the bars.
    /// </summary>
    public static List<GameReward>? ConvertRewardListRace(string? str, int targetRace) =>
        !string.IsNullOrEmpty(str) && Entries(str) is [] ? null : Collect(str, entry => ConvertRewardRace(entry, targetRace));

    public static GameReward? ConvertRewardRace(string str, int targetRace)
    {
        var fields = Fields(str);
        if (fields.Length < 3)
        {
            LogError("ConverRewardRace Is Null");
            return null;
        }
        var reward = ConvertReward(fields);
        return fields.Length < 4 || Suits(fields[3], targetRace) ? reward : null;
    }

    /// <summary>Entries of "item,count" or "item,bound item,count", one in each text.</summary>
    public static List<GameReward>? ConvertRewardListBind(string[]? strs) =>
        strs is null or [] ? null : [.. strs.Select(ConvertRewardBind).OfType<GameReward>()];

    public static GameReward? ConvertRewardBind(string? str) => ConvertRewardBind(str, [',']);

    public static GameReward? ConvertRewardBind(string? str, char[] chars) => ConvertRewardBind(Fields(str ?? "", chars));

    public static GameReward? ConvertRewardBind(string[]? strs)
    {
        switch (strs)
        {
            case null or { Length: < 2 }:
                LogError("ConverRewardBind Is Null");
                return null;
            case [var id, var count]: return new(item, Number(id), Number(count));
            default: return new(item, Number(strs[0]), Number(strs[2]), Number(strs[1]));
        }
    }

    /// <summary>Entries of "profession,type,id,count,race", for a player of the given race and profession.</summary>
    public static List<GameReward> ConvertRewardListByRaceAndProfession(string? str, int targetRace, int targetProfession) =>
        Collect(str, entry => ConvertRewardByRaceAndProfession(entry, targetRace, targetProfession));

    static GameReward? ConvertRewardByRaceAndProfession(string str, int targetRace, int targetProfession)
    {
        var fields = Fields(str);
        if (fields.Length < 5)
        {
            LogError("ConvertRewardByRaceAndProfession Is Null");
            return null;
        }
        var reward = ConvertReward(fields[1..4]);
        return Suits(fields[4], targetRace) & Suits(fields[0], targetProfession) ? reward : null;
    }

    /// <summary>
    /// Entries of "profession,type,id,count", for a player of the given profession; the first of another length ends the list.
    /// </summary>
    public static List<GameReward>? ConvertRewards(string? itemId, int profession)
    {
        if (string.IsNullOrEmpty(itemId)) return null;
        var rewards = new List<GameReward>();
        foreach (string entry in Entries(itemId))
        {
            if (Fields(entry) is not [var wanted, .. { Length: 3 } reward]) break;
            if (Suits(wanted, profession)) rewards.Add(ConvertReward(reward)!);
        }
        return rewards;
    }

    static List<GameReward> Collect(string? str, Func<string, GameReward?> convert) =>
        [.. Entries(str ?? "").Select(convert).OfType<GameReward>()];

    static string[] Entries(string str) => str.Split('|', StringSplitOptions.RemoveEmptyEntries);

    static string[] Fields(string str, params char[] separators) =>
        str.Split(separators is [] ? [','] : separators, StringSplitOptions.RemoveEmptyEntries);

    static bool Suits(string filter, int target) => Number(filter) is var wanted && (wanted == 0 || wanted == target);
}
