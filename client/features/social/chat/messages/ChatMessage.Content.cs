/*
 * Turns a message's text into the segments that ChatLayout and the bubble texts show.
 * AnalyzeContent first resolves the text, through a table row for the system and through
 * localization for others, then cuts it at its tags into ContentQueue. It goes by From and
 * Content, so both must be set before it runs. Until then ToBubbleString gives no more than the
 * channel's name.
 */
using System.Text.RegularExpressions;
using Engine.UI;

/// <summary>Reads the text of a line: system texts, and the tags "[msg:kind:field:…]".</summary>
public sealed partial class ChatMessage
{
    /// <summary>None until the content is analysed, and for an empty one.</summary>
    public List<ChatData>? ContentQueue { get; private set; }

    /// <summary>What a player wrote can neither colour itself nor send the reader anywhere.</summary>
    public bool IsByPlayer => From > 0;

    /// <summary>Its sender is on the reader's blacklist.</summary>
    public bool IsBlocked => FriendManager.IsFriend(EnumFriendType.BlackList, From);

    /// <summary>
    /// The match ends at the first "]", so no field can hold one. The colon after "msg" is certain,
    /// which is why AnalyzeContent may read parts[1].
    /// </summary>
    [GeneratedRegex(@"\[msg:.*?]", RegexOptions.IgnoreCase | RegexOptions.NonBacktracking)]
    public static partial Regex Tags();

    public void AnalyzeContent()
    {
        if (string.IsNullOrEmpty(Content)) return;
        // Content itself is replaced, so a second call would start from the resolved text.
        string text = Content = From < 0 ? SystemText(Content) : LocalizationConfig.AnalyzeSystemMessage(Content);
        var segments = ContentQueue = [];
        int start = 0;
        foreach (var tag in Tags().EnumerateMatches(text))
        {
            string[] parts = text.Substring(tag.Index + 1, tag.Length - 2).Split(':');
            var kind = (EnumChatData)(int.TryParse(parts[1], out int number) ? number : 0);
            // The "or" belongs to the pattern, so IsByPlayer applies to all four kinds. start
            // doesn't move, which leaves the refused tag as plain words in the next text segment.
            if (IsByPlayer && kind is EnumChatData.Pet or EnumChatData.GangCreate or EnumChatData.Translate or EnumChatData.UI) continue;
            if (tag.Index > start) segments.Add(new(EnumChatData.String, [text[start..tag.Index]]));
            // A tag of kind None vanishes from the line: it adds no segment, but start still moves
            // past it.
            if (kind != EnumChatData.None) segments.Add(new(kind, [.. parts]));
            start = tag.Index + tag.Length;
        }
        if (start < text.Length || text == "") segments.Add(new(EnumChatData.String, [text[start..]]));
    }

    public string ToBubbleString()
    {
        if (ChatCommonPrototype.Of(Channel) is not { } row) return "";
        return Markup.Literal($"[{row.Desc}]") + string.Concat((ContentQueue ?? []).Select(segment => segment switch
        {
            (EnumChatData.String, [var text, ..]) => row.Tint(IsByPlayer ? Markup.Literal(text) : text),
            (EnumChatData.Icon or EnumChatData.Animation, _) => row.Tint(Lang.Chat_Emoji),
            (EnumChatData.Item, _) => ChatLayout.Caption(segment) ?? "",
            _ => "",
        }));
    }

    public string ToSpeakerString() => Lang.Chat_SpeakerLine.With(Markup.Literal(Name), ToBubbleString());

    /// <summary>Of "row,parameter,…" the row's text, which also shows where the row's tips do.</summary>
    static string SystemText(string content)
    {
        // "12,a,b" fills row 12 with a and b. Content that doesn't begin with a number comes back
        // unchanged, an unknown row gives "", and values that don't fit give the raw content.
        string[] parts = content.Split(',');
        if (!int.TryParse(parts[0], out int id)) return content;
        if (id == LangStringDefine.MysticalStoreBought && parts is [_, var buyer, var ware, var number, ..])
            (parts[1], parts[2], parts[3]) =
                (Markup.Literal(buyer), LocalizationConfig.GetLocalizationSplitString(ware), DiscountOf(number));
        if (MessagePrototype.Of(id) is not { } row) return "";
        string text = Filled(row, [.. parts.Skip(1).Select(LocalizationConfig.AnalyzeSystemMessage)]) ?? content;
        MessageTipsManager.ShowChatToMessage(row, text);
        return text;
    }

    static string DiscountOf(string goods)
    {
        var store = PreferenceManager.Instance.GetLogic<PreferenceLogicMysticalStore>(PreferenceModule.MysticalStore);
        return (int.TryParse(goods, out int id) ? store?.GetData(id)?.GetDissCount() : null) ?? "";
    }

    /// <summary>None, with an error in the log, when the values don't fit the row's gaps.</summary>
    internal static string? Filled(MessagePrototype row, string[] values)
    {
        // Without values the text skips Format, so braces in it stand as they are. Too few values
        // for the gaps throw; surplus ones are ignored.
        try { return values is [] ? row.Chinese : string.Format(row.Chinese, values); }
        catch (FormatException)
        {
            LogCtrl.Error($"错误的消息匹配 MessageID:{row.PrototypeId} Chinese:{row.Chinese} 消息个数：{values.Length}");
            return null;
        }
    }
}
