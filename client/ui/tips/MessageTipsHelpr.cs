/*
 * Turns texts into lists of pieces, each a coloured text or an icon, that together make up a tip.
 * A text is split at its gap marks and the given pieces are put between the parts in order; for a
 * thing these are its coloured name and its icon. Without pieces the whole text becomes a single
 * one. Apart from that, chat text is turned into a plain string by replacing its tags. Nothing is
 * kept between calls.
 */
using System.Text.RegularExpressions;

/// <summary>Makes the pieces of tips.</summary>
public static partial class MessageTipsHelpr
{
    const string Gap = "%p";

    /// <summary>One piece in the colour of tips.</summary>
    public static List<MessageIconContent> CreateMessages(string text, object? param = null) => [Text(text, param)];

    /// <summary>Puts a thing's name, then its icon, into the gaps that a text marks with %p.</summary>
    public static List<MessageIconContent> CreateIconMessages(string text, BasePrototype item, params object?[]? param)
    {
        // The arguments go in before the text is split, so a gap mark inside an argument counts as
        // a gap too.
        if (param is { Length: > 0 }) text = Utilities.FormatFailReturnOrigin(text, param);
        return RecomposeMessage(text,
        [
            new(EnumChatData.String, SystemPrototype.GetColorStringByQuality(item.Quality, item.Name), item),
            new(EnumChatData.Icon, item.Icon, item, item.Quality),
        ], item);
    }

    /// <summary>Gaps beyond the pieces stay empty.</summary>
    public static List<MessageIconContent> RecomposeMessage(string text, List<MessageIconContent>? pieces, object? param = null)
    {
        // The text isn't split in this case, so a gap mark in it stays visible. Only here does
        // param reach a text piece.
        if (pieces is null or []) return CreateMessages(text, param);
        var contents = new List<MessageIconContent>();
        // There is one part more than there are gaps. "Got %p%p!" splits into "Got ", "" and "!",
        // and with a name and an icon gives four pieces: "Got ", name, icon, "!".
        string[] parts = text.Split(Gap);
        for (int i = 0; i < parts.Length; i++)
        {
            // Empty parts come from gaps that touch each other or stand at either end of the text.
            if (parts[i] != "") contents.Add(Text(parts[i]));
            if (i == parts.Length - 1) break;
            // Pieces are used in order; those beyond the number of gaps are left out without a log
            // entry.
            if (i < pieces.Count) contents.Add(pieces[i]);
            else LogCtrl.Debug(" Index Error  paramLen " + pieces.Count);
        }
        if (contents.Count == 0) LogCtrl.Debug(" List Count Error " + text);
        return contents;
    }

    /// <summary>A chat text without its tags: of those for items the name is left.</summary>
    public static string ChatCreateMessages(string text) => Tags().Replace(text, static tag =>
    {
        string[] fields = tag.Value[1..^1].Split(':');
        // The second field is the kind, the fourth the quality and the fifth the thing; more
        // fields are ignored. A tag of another kind, or with too few fields, vanishes from the
        // text.
        if (fields is not [_, var kind, _, var quality, var thing, ..] || !int.TryParse(kind, out int type)
            || type != (int)EnumChatData.Item) return "";
        if (!int.TryParse(quality, out int rank) || thing.Split('|') is not [var bid, var sid, ..]
            || !int.TryParse(bid, out int of) || !int.TryParse(sid, out int id)) return "";
        // The colour follows the quality in the tag, not the one in the table. A thing that can't
        // be looked up leaves nothing.
        return Utilities.GetItemDataInfo(of, id, 1) is { } info ? SystemPrototype.GetColorStringByQuality(rank, $"[{info.Name}]") : "";
    });

    static MessageIconContent Text(string text, object? param = null) =>
        new(EnumChatData.String, SystemPrototype.GetMessageTipsString(text), param);

    /// <summary>
    /// The lazy match ends at the first closing bracket, so two tags in one text are replaced
    /// separately.
    /// </summary>
    [GeneratedRegex(@"\[msg:.*?]", RegexOptions.IgnoreCase)]
    private static partial Regex Tags();
}
