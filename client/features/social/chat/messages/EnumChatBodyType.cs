/// <summary>Whether a chat line was written or spoken.</summary>
public enum EnumChatBodyType { Text, Audio }
