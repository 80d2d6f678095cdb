/// <summary>One piece of a tip: a text, or the icon of a thing.</summary>
/// <param name="Content">A text with its colours, or the name of the icon.</param>
/// <param name="Param">What the piece is about: an item's row, or what the caller gave.</param>
/// <param name="IntParam">The thing's quality.</param>
public sealed record MessageIconContent(EnumChatData DataType, string Content, object? Param = null, int IntParam = 0);
