using System.Reflection;
using Lua;
using Lua.Runtime;

/// <summary>
/// One type of the program as scripts see it: a table with its static members that makes objects when called, and what
/// the objects offer.
/// </summary>
sealed class LuaType
{
    const BindingFlags own = BindingFlags.Public | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    static readonly (string Event, string Method)[] operators =
    [
        (Metamethods.Add, "op_Addition"), (Metamethods.Sub, "op_Subtraction"), (Metamethods.Mul, "op_Multiply"),
        (Metamethods.Div, "op_Division"), (Metamethods.Unm, "op_UnaryNegation"), (Metamethods.Eq, "op_Equality"),
    ];

    readonly Type type;
    readonly LuaTypes types;
    readonly Dictionary<string, MemberInfo[]> members = [];
    readonly Dictionary<string, LuaFunction> functions = [];        // of methods, and what scripts put in their place

    public LuaType(Type type, LuaTypes types)
    {
        (this.type, this.types) = (type, types);
        Table.Metatable = new()
        {
            [Metamethods.Index] = Function((c, _) => Get(c.GetArgument(1).ToString(), null)),
            [Metamethods.NewIndex] = Function((c, _) => Set(c.GetArgument(1).ToString(), null, c.GetArgument(2))),
            [Metamethods.Call] = Function((c, _) => Call(type.GetConstructors(), null, c.Arguments[1..])),
        };
        OfObjects[Metamethods.Index] = Function((c, _) => Get(c.GetArgument(1).ToString(), Self(c)));
        OfObjects[Metamethods.NewIndex] = Function((c, _) => Set(c.GetArgument(1).ToString(), Self(c), c.GetArgument(2)));
        OfObjects[Metamethods.ToString] = Function((c, _) => Self(c).ToString() ?? "");
        foreach (var (name, method) in operators)
            if (Find(method) is { Length: > 0 } found) OfObjects[name] = Function((c, _) => Call(found, null, c.Arguments));
    }

    public string Name => type.IsGenericType ? type.Name[..type.Name.IndexOf('`')] : type.Name;

    /// <summary>Stands for the type itself.</summary>
    public LuaTable Table { get; } = new();

    public LuaTable OfObjects { get; } = new();

    /// <summary>From now on scripts that call this operation get the function instead.</summary>
    public void Replace(string name, LuaFunction function) => functions[name] = function;

    static object Self(LuaFunctionExecutionContext context) => context.GetArgument<LuaObject>(0).Value;

    static LuaFunction Function(Func<LuaFunctionExecutionContext, string, LuaValue> answer, string name = "") =>
        new(name, (context, _) => new(context.Return(answer(context, name))));

    LuaValue Get(string name, object? target)
    {
        if (functions.TryGetValue(name, out var function)) return function;
        switch (Find(name))
        {
            case [PropertyInfo { CanRead: true } property]: return types.ToLua(property.GetValue(target));
            case [FieldInfo field]: return types.ToLua(field.GetValue(target));
            case [MethodInfo, ..] methods:
                return functions[name] = Function((c, _) => Call(methods, null, c.Arguments), name);
            default: throw new MissingMemberException($"{type.Name} has no {name} for scripts.");
        }
    }

    LuaValue Set(string name, object? target, LuaValue value)
    {
        var member = Find(name).FirstOrDefault();
        var wanted = member switch
        {
            PropertyInfo { CanWrite: true } p => p.PropertyType,
            FieldInfo { IsInitOnly: false } f => f.FieldType,
            _ => null
        };
        if (wanted is null || !types.TryFromLua(value, wanted, out object? given))
            throw new ArgumentException($"Scripts can't set {type.Name}.{name} to {value}.");
        if (member is PropertyInfo property) property.SetValue(target, given);
        else ((FieldInfo)member!).SetValue(target, given);
        return LuaValue.Nil;
    }

    /// <summary>Calls the first of some methods that the arguments suit; those of objects take the object first.</summary>
    LuaValue Call(MemberInfo[] methods, object? target, ReadOnlySpan<LuaValue> arguments)
    {
        foreach (var method in methods.OfType<MethodBase>())
        {
            var given = arguments;
            if (!method.IsStatic && !method.IsConstructor)
            {
                if (given is [] || !types.TryFromLua(given[0], method.DeclaringType!, out target)) continue;
                given = given[1..];
            }
            if (!Suits(method.GetParameters(), given, out var values)) continue;
            if (method.DeclaringType == typeof(WebRequest) && method.IsConstructor) RefuseFiles((string)values[0]!);
            try { return types.ToLua(method is ConstructorInfo make ? make.Invoke(values) : method.Invoke(target, values)); }
            catch (TargetInvocationException e) { throw e.InnerException!; }
        }
        throw new ArgumentException($"{type.Name}.{methods.FirstOrDefault()?.Name} doesn't take these arguments.");
    }

    bool Suits(ParameterInfo[] parameters, ReadOnlySpan<LuaValue> given, out object?[] values)
    {
        values = new object?[parameters.Length];
        if (given.Length > parameters.Length) return false;
        for (int i = 0; i < parameters.Length; i++)
        {
            if (i >= given.Length && parameters[i].HasDefaultValue) values[i] = parameters[i].DefaultValue;
            else if (i >= given.Length || !types.TryFromLua(given[i], parameters[i].ParameterType, out values[i])) return false;
        }
        return true;
    }

    /// <summary>The members of that name which this type or a base type declares, as far as scripts may know them.</summary>
    MemberInfo[] Find(string name)
    {
        if (members.TryGetValue(name, out var known)) return known;
        var found = new List<MemberInfo>();
        for (var t = type; t is not null && found.Count == 0; t = t.BaseType)
            if (types.Has(t) || t == type)
                found.AddRange(t.GetMember(name, own)
                    .Where(m => !CustomLuaGenConfig.BlackList.Contains((t.FullName!, name)) && CanCross(m)));
        return members[name] = [.. found];
    }

    static bool CanCross(MemberInfo member) => member switch
    {
        MethodInfo method => !method.ContainsGenericParameters && CanCross(method.ReturnType)
            && method.GetParameters().All(p => CanCross(p.ParameterType)),
        PropertyInfo property => CanCross(property.PropertyType) && property.GetIndexParameters() is [],
        FieldInfo => true,
        _ => false,
    };

    static bool CanCross(Type type) => !type.IsByRef && !type.IsByRefLike && !type.IsPointer;

    static void RefuseFiles(string url)
    {
        if (!url.StartsWith("http://") && !url.StartsWith("https://")) throw new ArgumentException("Scripts can only ask the web.");
    }
}
