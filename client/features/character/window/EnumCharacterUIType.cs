/// <summary>The tabs of the character's window, and those of the window of titles and achievements.</summary>
public enum EnumCharacterUIType { None, Attribute, Bag, Title, Glory, Storage, RedPacket, Achievement }
