/// <summary>A stretch of text, or a tag with all its parts: "msg", the kind, then the fields.</summary>
public sealed record ChatData(EnumChatData DataType, List<string> DataArray);
