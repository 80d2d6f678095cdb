namespace Engine;

/// <summary>Marks a field or property of a component that files can set and that a copy takes over.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SettingAttribute : Attribute;
