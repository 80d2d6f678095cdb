/*
 * Builds a DeviceSettings from environment variables, whose names come from the record's own
 * properties by reflection. A new property of type string, bool, int, long or an enum, nullable or
 * not, thus gets its variable without a change here. Read turns the text into a value, and Choices
 * words the warning when it can't. The result is only returned; making it Current is left to the
 * caller.
 */
using System.Globalization;
using System.Text.Json;

/// <summary>Settings from outside the program.</summary>
public sealed partial record DeviceSettings
{
    /// <summary>
    /// Every setting has an environment variable: LAMPLIT_SHOW_LOG is ShowLog. One that makes no sense is named and left out.
    /// </summary>
    public static DeviceSettings FromEnvironment()
    {
        var settings = new DeviceSettings();
        foreach (var setting in typeof(DeviceSettings).GetProperties())
        {
            string variable = "LAMPLIT_" + JsonNamingPolicy.SnakeCaseUpper.ConvertName(setting.Name);
            // Leaves out Current and Settled, which are static. An empty variable counts as unset,
            // so the default stays.
            if (!setting.CanWrite || setting.GetMethod!.IsStatic
                || Environment.GetEnvironmentVariable(variable) is not { Length: > 0 } text) continue;
            var type = Nullable.GetUnderlyingType(setting.PropertyType) ?? setting.PropertyType;
            if (Read(text, type) is { } value) setting.SetValue(settings, value);
            else Log.Warn($"{variable} takes {Choices(type)}.");
        }
        return settings;
    }

    static object? Read(string text, Type type)
    {
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return text switch { "1" or "true" => true, "0" or "false" => false, _ => null };
        // Numbers pass as well as names: "-60" gives LocalHost.
        if (type.IsEnum) return Enum.TryParse(type, text, ignoreCase: true, out object? member) ? member : null;
        if (!long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long number)) return null;
        // The boxed value must have the property's own type, or SetValue throws; 3000000000 for an
        // int gives null and so the warning.
        return type == typeof(long) ? number : number is >= int.MinValue and <= int.MaxValue ? (int)number : null;
    }

    static string Choices(Type type) =>
        type == typeof(bool) ? "1 or 0" : type.IsEnum ? $"a number or one of {string.Join(", ", Enum.GetNames(type))}" : "a whole number";
}
