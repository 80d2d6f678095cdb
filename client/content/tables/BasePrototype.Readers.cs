using System.Globalization;
/// <summary>The kinds of lists, pairs and places that columns hold. A missing column gives an empty list, the origin, no turn.</summary>
public abstract partial class BasePrototype
{
    /// <summary>Three numbers with "," or "，" between them; any other count gives the origin.</summary>
    public static Vector3 GetAttribut_vector3(XmlRow element, string name) =>
        element.Floats(name, XmlUtil.Commas) is [var x, var y, var z]
            ? new(x, y, z)
            : default;

    /// <summary>Whole numbers; every piece must be one.</summary>
    protected static List<int> GetPrototypeList(XmlRow element, string key, char separator)
    {
        string text = element.Text(key);
        return text == "" ? [] : [.. text.Split(separator).Select(ParseInt)];
    }

    /// <summary>Texts with "," between them; empty ones are left out.</summary>
    protected static List<string> GetPrototypeList(XmlRow element, string key) =>
        [.. element.Text(key).Split(',', StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>Texts like "hp=10,mp=5".</summary>
    protected static Dictionary<string, string> GetPrototypeDictionary(XmlRow element, string key)
    {
        var pairs = new Dictionary<string, string>();
        foreach (string entry in GetPrototypeList(element, key))
            if (entry.Split('=') is [var name, var value, ..]) pairs.Add(name, value);
        return pairs;
    }

    /// <summary>Numbers like "1,2|3,4".</summary>
    protected static Dictionary<int, int> GetPrototypeIntDictionary(XmlRow element, string key)
    {
        var pairs = new Dictionary<int, int>();
        string text = element.Text(key);
        if (text == "") return pairs;
        foreach (string entry in text.Split('|'))
        {
            if (entry.Split(',') is not [var name, var value, ..]) throw new FormatException($"'{entry}' in {key} is no pair of numbers.");
            pairs.Add(ParseInt(name), ParseInt(value));
        }
        return pairs;
    }

    /// <summary>Whole numbers with any mark between them; what is none is left out.</summary>
    protected static List<int> GetPrototypeListInt(XmlRow element, string key) => ReadableInts(element.Text(key), XmlUtil.AnyMark);

    /// <summary>Whole numbers with "," between them; what is none is left out.</summary>
    public static List<int> GetPrototypeListInt(string text) => ReadableInts(text, ',');

    /// <summary>Lists like "1,2|3|"; what is no number is left out and logged.</summary>
    protected List<List<int>> GetPrototypeListNest(XmlRow element, string key)
    {
        string text = element.Text(key);
        if (text == "") return [];
        var groups = new List<List<int>>();
        foreach (string group in text.Split('|'))
        {
            var numbers = new List<int>();
            foreach (string piece in group.Split(','))
                if (TryParseInt(piece, out int number)) numbers.Add(number);
                else LogCtrl.Error($"Id:{PrototypeId} key:{key} value:{piece} 配置错误！请检查");
            groups.Add(numbers);
        }
        return groups;
    }

    protected static Vector3 GetVector3(XmlRow element, string key, char separator) =>
        XmlUtil.AttributeValid(element, key) ? GetVector3(XmlUtil.GetAttribute(element, key), separator) : default;

    /// <summary>The first three of at least three numbers.</summary>
    protected static Vector3 GetVector3(string text, char separator)
    {
        if (text.Split(separator) is not [var x, var y, var z, ..]) throw new FormatException($"'{text}' has fewer than three numbers.");
        return new(ParseFloat(x), ParseFloat(y), ParseFloat(z));
    }

    protected static Quaternion GetQuaternion(XmlRow element, string key, char separator) =>
        XmlUtil.AttributeValid(element, key) ? GetQuaternion(XmlUtil.GetAttribute(element, key), separator) : Quaternion.Identity;

    /// <summary>From turns about x, y and z in degrees.</summary>
    protected static Quaternion GetQuaternion(string text, char separator) => Rotations.FromAngles(GetVector3(text, separator));

    static List<int> ReadableInts(string text, params ReadOnlySpan<char> separators)
    {
        var numbers = new List<int>();
        foreach (string piece in text.Split(separators))
            if (TryParseInt(piece, out int number)) numbers.Add(number);
        return numbers;
    }

    static bool TryParseInt(string text, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    static int ParseInt(string text) => text == "" ? throw new FormatException("A number is missing.") : XmlUtil.ParseString<int>(text);

    static float ParseFloat(string text) =>
        text == "" ? throw new FormatException("A number is missing.") : XmlUtil.ParseString<float>(text);
}
