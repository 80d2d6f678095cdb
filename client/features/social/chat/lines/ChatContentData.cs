/// <summary>A piece of a chat line, laid out.</summary>
public sealed record ChatContentData(EnumChatData DataType, string Content, List<string> ContentList)
{
    /// <summary>The middle of its upper edge, from the upper left corner of the line.</summary>
    public Vector2 Position { get; set; }

    public bool IsEmoji => DataType is EnumChatData.Icon or EnumChatData.Animation;
}
