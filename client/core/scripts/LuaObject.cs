using Lua;

/// <summary>An object of the program in a script's hands.</summary>
sealed class LuaObject(object value, LuaTable metatable) : ILuaUserData
{
    public object Value { get; } = value;
    public LuaTable? Metatable { get; set; } = metatable;
    public Span<LuaValue> UserValues => [];
    public override string ToString() => Value.ToString() ?? "";
    public override bool Equals(object? other) => other is LuaObject { Value: var theirs } && Value.Equals(theirs);
    public override int GetHashCode() => Value.GetHashCode();
}
