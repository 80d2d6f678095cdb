using System.Reflection;

/// <summary>A screen's row in the screen table.</summary>
/// <param name="prefabName">The name of the screen's file.</param>
/// <param name="classType">None: the file itself carries the component that drives the screen.</param>
/// <param name="isFull">The screen covers the whole window; what lies below it is put away meanwhile.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UIDefineAttribute(string prefabName, Type? classType, bool isFull = false) : Attribute
{
    static readonly Dictionary<EnumUIType, UIDefineAttribute> rows = typeof(EnumUIType).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Where(f => f.IsDefined(typeof(UIDefineAttribute)))
        .ToDictionary(f => (EnumUIType)f.GetRawConstantValue()!, f => f.GetCustomAttribute<UIDefineAttribute>()!);

    public string PrefabName { get; } = prefabName;
    public Type? ClassType { get; } = classType;
    public bool IsFull { get; } = isFull;

    /// <summary>The whole screen table.</summary>
    public static IReadOnlyDictionary<EnumUIType, UIDefineAttribute> Rows => rows;
}
