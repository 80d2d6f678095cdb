using System.Xml.Linq;

/// <summary>Values out of the texts of tables.</summary>
public static partial class Utilities
{
    /// <summary>Three or four values from 0 to 255 between commas, Chinese ones too; white when there are fewer.</summary>
    public static bool TryConvertToColor(string? str, out Colour color)
    {
        color = Colour.White;
        var parts = Floats(str);
        if (parts.Length < 3) return false;
        color = new(ConverToColorValue(parts[0]), ConverToColorValue(parts[1]), ConverToColorValue(parts[2]), parts.Length > 3
            ? ConverToColorValue(parts[3])
            : 1);
        return true;
    }

    public static float ConverToColorValue(float value) => value / 255;

    /// <summary>Three numbers, or two for a point without z; anything else is logged and gives zero.</summary>
    public static Vector3 TryParse(string? str)
    {
        if (string.IsNullOrEmpty(str))
        {
            Log.Error("  TryParse Vector3 Error :Str Is Null ");
            return Vector3.Zero;
        }
        switch (Floats(str))
        {
            case [var x, var y, var z]: return new(x, y, z);
            case [var x, var y]: return new(x, y, 0);
        }
        Log.Error($" TryParse Vector3 Error  {str}");
        return Vector3.Zero;
    }

    public static List<string> SplitString(string str, char c) => str == "" ? [] : [.. str.Split(c)];

    /// <summary>"a=1;b=2;" as a, 1, b, 2; none for a text that isn't in pairs.</summary>
    public static string[] Params2Array(string? param)
    {
        string text = param?.Trim() ?? "";
        if (text.Length <= 2) return [];
        var parts = WithoutLast(text).Split('=', ';');
        return parts.Length % 2 == 0 ? parts : [];
    }

    /// <summary>"a=1;b;c=3" as a map; a name alone gets the default value. A name that comes twice is an error.</summary>
    public static Dictionary<string, string> Params2Dictionary(string? param, string defaultValue)
    {
        var values = new Dictionary<string, string>();
        string text = param?.Trim() ?? "";
        if (text == "") return values;
        foreach (string piece in WithoutLast(text).Split(';'))
            if (piece.Split('=') is [var name, var value]) values.Add(name, value);
            else values.Add(piece.Split('=')[0].Trim(), defaultValue);
        return values;
    }

    /// <summary>What stands behind the last slash of either kind; an extension stays.</summary>
    public static string GetFileNameWithoutExtension(string path) => path[(path.AsSpan().LastIndexOfAny('/', '\\') + 1)..];

    /// <summary>A built-in text as XML.</summary>
    public static XDocument? LoadXml(string fileName)
    {
        if (Resources.Load<TextAsset>(fileName) is not { } asset) return null;
        LogCtrl.Debug(fileName);
        return XDocument.Parse(asset.Text);
    }

    static string WithoutLast(string text) => text.EndsWith(';') ? text[..^1] : text;

    static float[] Floats(string? text) => XmlUtil.ParseString<float>(text, [',', '，']);
}
