/// <summary>Marks a type whose name must stay as it is, should a build ever disguise the names.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum)]
public sealed class DoNotObfuscateUI : Attribute;
