/// <summary>How a part of an item slot shows its value: a sprite's name, a text, or an icon's name.</summary>
public enum EItemMemberType : byte { Sprite, Label, Texture, Count }
