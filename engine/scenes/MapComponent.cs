namespace Engine;

/// <summary>A component that a map puts on a thing, with settings like "speed=2".</summary>
public sealed record MapComponent(string Type, List<string> Values)
{
    /// <summary>The value that stands for the thing's way.</summary>
    public const string Way = "way";

    public void Write(BinaryWriter writer)
    {
        writer.Write(Type);
        writer.WriteList(Values, writer.Write);
    }

    public static MapComponent Read(BinaryReader reader) => new(reader.ReadString(), reader.ReadList(reader.ReadString));

    /// <summary>Finds the type and reads the values; a <see cref="FormatException"/> says what is wrong with them.</summary>
    /// <param name="way">Gives the thing's way as the type that a setting wants.</param>
    /// <param name="picture">Gives a picture by its name.</param>
    public (Type Type, List<(Setting Setting, object? Value)> Settings) Resolve(Func<Type, object?> way, Func<string, Texture?> picture)
    {
        var type = ComponentTypes.Find(Type) ?? throw new FormatException($"No component is called {Type}.");
        return (type, Values.ConvertAll(pair =>
        {
            if (pair.Split('=') is not [var name, var text]) throw new FormatException($"Write {pair} as NAME=VALUE.");
            var setting = Settings.Of(type).FirstOrDefault(s => s.Name == name)
                ?? throw new FormatException($"{Type} has no setting {name}.");
            return (setting, text == Way ? way(setting.Type) : Read(setting.Type, text, picture));
        }));
    }

    /// <summary>A slash parts the items of a list, a comma the numbers of a vector or the settings of a record.</summary>
    static object? Read(Type type, string text, Func<string, Texture?> picture)
    {
        if (type == typeof(Texture)) return picture(text);
        if (type.GetElementType() is { } itemType)
        {
            string[] items = text.Split('/');
            var list = Array.CreateInstance(itemType, items.Length);
            for (int i = 0; i < items.Length; i++) list.SetValue(Read(itemType, items[i], picture), i);
            return list;
        }
        if (SettingValues.CanRead(type) || Settings.Of(type) is not { Count: > 0 } parts)
            return SettingValues.Read(type, text.Replace(',', ' '));
        object record = Activator.CreateInstance(type)!;
        foreach (var (part, value) in parts.Zip(text.Split(','))) part.Set(record, Read(part.Type, value, picture));
        return record;
    }
}
