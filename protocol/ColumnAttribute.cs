namespace com.quarn.common.message;

/// <summary>Names a table's column that isn't called like the property or parameter that holds it.</summary>
[AttributeUsage(AttributeTargets.Parameter | AttributeTargets.Property)]
public sealed class ColumnAttribute(string name) : Attribute
{
    public string Name => name;
}
