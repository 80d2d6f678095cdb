using System.Text.RegularExpressions;
using Engine.UI;

/// <summary>Cuts a chat line into pieces and sets them on rows: texts break, links and pictures don't.</summary>
public sealed partial class ChatLayout(
    int totalWidth, Label template, float heightInterval, int iconY, int picSize = ChatLayout.usualPicSize)
{
    public const int usualPicSize = 30, audioItemLength = 190;

    const int picHeightInterval = 2, clipHeight = 26;

    readonly List<ChatContentData> contentList = [], lineContent = [];
    int used, currentLine = 1;
    float lastLineHeight;

    public IReadOnlyList<ChatContentData> Pieces => contentList;

    /// <summary>Of the pieces when they fit on one row, else of the rows.</summary>
    public int Width { get; private set; }
    public float Height { get; private set; }

    int surplusWidth => totalWidth - used;

    /// <summary>A piece that can't be broken.</summary>
    public void AddWhole(EnumChatData kind, int width, string content, List<string> fields)
    {
        if (width > surplusWidth && used > 0) NewLine();
        lineContent.Add(new(kind, content, fields) { Position = new(used + width / 2, 0) });
        used += width;
    }

    /// <summary>Words as they stand, in a colour or, with none, in that of the channel.</summary>
    public void subLine(EnumChatData kind, string text, string? colour)
    {
        for (text = text.ReplaceLineEndings(" "); text != "";)
        {
            if (surplusWidth < template.FontSize && used > 0) NewLine();
            int length = Fitting(text);
            string piece = Markup.Literal(text[..length].TrimEnd(' '));
            if (piece != "") AddWhole(kind, Measure(piece), colour is null ? piece : $"[{colour}]{piece}[-]", []);
            if (piece.Length < length) used = Math.Min(totalWidth, used + Measure(" "));
            text = text[length..].TrimStart(' ');
            if (text != "") NewLine();
        }
    }

    /// <summary>False for a link that names nothing: such a line isn't shown.</summary>
    public bool Add(ChatData segment, bool mayColour)
    {
        var (kind, fields) = segment;
        if (kind == EnumChatData.String && mayColour) AddColoured(fields[0]);
        else if (kind == EnumChatData.String) subLine(kind, fields[0], null);
        else if (kind is EnumChatData.Icon or EnumChatData.Animation) AddWhole(kind, picSize, "", fields);
        else if (kind == EnumChatData.Audio) AddWhole(kind, audioItemLength, fields.ElementAtOrDefault(2) ?? "", fields);
        else if (Caption(segment) is not { } caption) return false;
        else if (caption != "") AddWhole(kind, Measure(caption), caption, fields);
        return true;
    }

    /// <summary>Closes the row.</summary>
    public void NewLine()
    {
        int emojiRow = picSize - picHeightInterval;
        float size = template.FontSize;
        bool hasEmoji = picSize > size + heightInterval && lineContent.Exists(piece => piece.IsEmoji);      // a small one needs no room
        float textY = 0, emojiY = (emojiRow - size) / 2;
        if (currentLine > 1)
        {
            textY = lastLineHeight - heightInterval - (hasEmoji ? emojiRow : size);
            emojiY = lastLineHeight - (heightInterval + (int)size / 2 + picSize / 2);
            lastLineHeight = hasEmoji ? textY - 2 * picHeightInterval : textY;
        }
        foreach (var piece in lineContent)
        {
            bool isMark = piece.DataType is EnumChatData.ChannelIcon or EnumChatData.VIPIcon;
            piece.Position = piece.Position with { Y = piece.IsEmoji ? emojiY : isMark ? iconY : textY };
        }
        bool hasClip = lineContent.Exists(piece => piece.DataType == EnumChatData.Audio);
        float rowHeight = Math.Max(size + heightInterval, hasClip ? clipHeight : hasEmoji ? picSize - (emojiY - textY) : 0);
        contentList.AddRange(lineContent);
        lineContent.Clear();
        (Width, Height) = (currentLine == 1 ? used : totalWidth, -textY + rowHeight);
        (used, currentLine) = (0, currentLine + 1);
    }

    /// <summary>What a link shows, in the reader's language; empty for tags that show nothing, none for a broken one.</summary>
    public static string? Caption(ChatData link) => link switch
    {
        (EnumChatData.Item or EnumChatData.Pet, [_, _, _, var quality, var thing, ..]) => ThingCaption(quality, thing.Split('|')),
        (EnumChatData.Team or EnumChatData.UI, [_, _, var label, ..]) => Markup.Literal($"[{label}]"),
        (EnumChatData.GangCreate, [_, _, var name, ..]) => Lang.Team_SomeOneHasJoinTeam.With(Markup.Literal($"[{name}]")),
        (EnumChatData.Translate, _) => Lang.Chat_GoThere,
        (EnumChatData.Item or EnumChatData.Pet or EnumChatData.Team or EnumChatData.UI or EnumChatData.GangCreate, _) => null,
        _ => "",
    };

    static string? ThingCaption(string quality, string[] thing) =>
        thing is [var kind, var row, ..] && int.TryParse(kind, out int bid) && int.TryParse(row, out int sid)
        && int.TryParse(quality, out int rank) && Utilities.GetItemDataInfo(bid, sid, 1) is { } info
            ? SystemPrototype.GetColorStringByQuality(rank, Markup.Literal($"[{info.Name}]")) : null;

    [GeneratedRegex(@"\[([0-9A-Fa-f]{6}|-)\]")]
    private static partial Regex ColourCodes();

    /// <summary>Each colour becomes pieces of its own, so that no code is cut in two and it goes on in the next row.</summary>
    void AddColoured(string text)
    {
        var open = new Stack<string>();
        string[] parts = ColourCodes().Split(text);       // words and codes take turns
        for (int i = 0; i < parts.Length; i++)
        {
            if (i % 2 == 0) subLine(EnumChatData.String, parts[i], open.FirstOrDefault());
            else if (parts[i] == "-") open.TryPop(out _);
            else open.Push(parts[i]);
        }
    }

    /// <summary>How many characters go on this row: whole words where there are blanks, and on an empty row at least one.</summary>
    int Fitting(string text)
    {
        const int narrowest = 3;
        int fits = 0, tooMany = Math.Min(text.Length, Math.Max(surplusWidth, 0) / narrowest + 1);
        if (tooMany == text.Length && Measure(Markup.Literal(text)) <= surplusWidth) return text.Length;
        while (tooMany - fits > 1)
        {
            int middle = (fits + tooMany) / 2;
            if (Measure(Markup.Literal(text[..middle])) < surplusWidth) fits = middle;
            else tooMany = middle;
        }
        if (fits > 1 && Signs.IsNeverFirst(text[fits])) fits--;
        if (fits > 0 && char.IsHighSurrogate(text[fits - 1])) fits--;
        int word = fits;
        while (word > 0 && IsInWord(text[word]) && IsInWord(text[word - 1])) word--;
        if (word > 0 && text[word - 1] == ' ' || word == 0 && used > 0) fits = word;
        return fits > 0 || used > 0 ? fits : char.IsSurrogatePair(text, 0) ? 2 : 1;

        static bool IsInWord(char sign) => char.IsAscii(sign) && sign != ' ';
    }

    /// <summary>A blank at the end counts, which a label leaves out.</summary>
    int Measure(string text) => text.EndsWith(' ') ? WidthOf(text + ".") - WidthOf(".") : WidthOf(text);

    int WidthOf(string text) => (int)MathF.Ceiling(Texts.Layout(text, new(template.FontSize) { Bold = template.Bold }).Size.X);
}
