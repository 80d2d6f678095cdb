/// <summary>A manager that is outside the registry on purpose: it gets no calls, and isn't made anew for the next character.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class UnlistedAttribute : Attribute;
