using System.Runtime.CompilerServices;
using Lua;

/// <summary>Carries values between scripts and the program.</summary>
sealed class LuaTypes
{
    readonly Dictionary<Type, LuaType> types = [];
    readonly LuaState state;

    /// <summary>One handler for each function, so that a script can take back what it has added.</summary>
    readonly ConditionalWeakTable<LuaFunction, ControllerHandler> handlers = [];

    public LuaTypes(LuaState state)
    {
        this.state = state;
        foreach (var type in CustomLuaGenConfig.LuaCallHost) types[type] = new(type, this);
    }

    public IEnumerable<LuaType> All => types.Values;

    public LuaType? Of(LuaTable table) => types.Values.FirstOrDefault(t => t.Table == table);

    public bool Has(Type type) => types.ContainsKey(type);

    public LuaValue ToLua(object? value)
    {
        switch (value)
        {
            case null: return LuaValue.Nil;
            case LuaObject known: return new LuaValue(known);
            case bool flag: return flag;
            case string text: return text;
            case Enum: return Convert.ToDouble(value);
            case IConvertible number and not (char or DateTime): return number.ToDouble(null);
        }
        var type = value.GetType();
        while (!types.ContainsKey(type)) type = type.BaseType!;
        return new LuaValue(new LuaObject(value, types[type].OfObjects));
    }

    /// <summary>Says whether a script's value can stand for a type of the program, and turns it into that.</summary>
    public bool TryFromLua(LuaValue value, Type wanted, out object? result)
    {
        result = null;
        wanted = Nullable.GetUnderlyingType(wanted) ?? wanted;
        switch (value.Type)
        {
            case LuaValueType.Nil: return !wanted.IsValueType;
            case LuaValueType.Boolean: result = value.Read<bool>(); break;
            case LuaValueType.String: result = value.Read<string>(); break;
            case LuaValueType.Number: return TryNumber(value.Read<double>(), wanted, out result);
            case LuaValueType.Function: result = CallbackOf(value.Read<LuaFunction>(), wanted); break;
            case LuaValueType.UserData: result = value.TryRead(out LuaObject known) ? known.Value : null; break;
        }
        return result is not null && wanted.IsInstanceOfType(result);
    }

    static bool TryNumber(double number, Type wanted, out object? result)
    {
        result = null;
        try
        {
            if (wanted.IsEnum) result = Enum.ToObject(wanted, (long)number);
            else if (wanted == typeof(object)) result = number;
            else if (wanted.IsPrimitive && wanted != typeof(bool) && wanted != typeof(char)) result = Convert.ChangeType(number, wanted);
        }
        catch (OverflowException) { }
        return result is not null;
    }

    object? CallbackOf(LuaFunction function, Type wanted)
    {
        if (wanted == typeof(Action)) return () => Call(function);
        if (wanted == typeof(Action<string>)) return (string text) => Call(function, text);
        if (wanted == typeof(ControllerHandler))
            return handlers.GetValue(function, _ => notification => Call(function, ToLua(notification)));
        if (wanted == typeof(MyThreadEventDelegate)) return (MyThreadEventDelegate)(() => LuaManager.OnMainThread(() => Call(function)));
        if (wanted == typeof(OnTouchButtonHandler))
            return (OnTouchButtonHandler)((button, args, param1, param2) =>
                Call(function, ToLua(button), ToLua(args), ToLua(param1), ToLua(param2)));
        return null;
    }

    void Call(LuaFunction function, params ReadOnlySpan<LuaValue> arguments) =>
        state.CallAsync(function, arguments).GetAwaiter().GetResult();
}
