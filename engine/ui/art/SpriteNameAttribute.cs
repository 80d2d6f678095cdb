namespace Engine.UI;

/// <summary>Marks a setting that names a sprite, so that a misspelt one is noticed when the game is built.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SpriteNameAttribute : Attribute;
