/// <summary>The character's numbers, on three pages.</summary>
[Control("Character_Attribute")]
public sealed class CharacterAttributeUI : Component;
