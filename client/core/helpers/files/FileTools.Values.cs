using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>Checks what players type, and reads values out of tables and bytes.</summary>
public static partial class FileTools
{
    const string octet = @"(25[0-5]|2[0-4]\d|[0-1]\d{2}|[1-9]?\d)";

    public static bool ValidationIsUserAccount(string str_account) => Regex.IsMatch(str_account, @"^[a-zA-Z0-9\.@]{2,32}$");

    public static bool ValidationIsEmail(string str_Email) => Regex.IsMatch(str_Email, @"^\w+([-+.]\w+)*@\w+([-.]\w+)*\.\w+([-.]\w+)*$");

    public static bool ValidationPWDString(string str_pwd) => Regex.IsMatch(str_pwd, "^[a-zA-Z0-9]{6,12}$");

    public static bool ValidationIsIPAddress(string str_IP) => Regex.IsMatch(str_IP, $@"^{octet}\.{octet}\.{octet}\.{octet}$");

    /// <summary>True for any text with a web address somewhere in it.</summary>
    public static bool ValidationIsUrl(string str_url) => Regex.IsMatch(str_url, @"http(s)?://([\w-]+\.)+[\w-]+(/[\w- ./?%&=]*)?");

    /// <summary>A nickname has 1 to 12 bytes as <see cref="getStringByteLength"/> counts them.</summary>
    public static bool ValidationNickString(string? str_nick)
    {
        if (string.IsNullOrEmpty(str_nick)) return false;
        int length = getStringByteLength(str_nick);
        LogCtrl.Debug($"len:{length}");
        return length <= 12;
    }

    /// <summary>ASCII counts 1, all else 2.</summary>
    public static int getStringByteLength(string str) => str.Sum(letter => char.IsAscii(letter) ? 1 : 2);

    /// <summary>The numbers between vertical bars; an empty place is 0.</summary>
    public static float[] SplitToFloatArray(string str) => Split(str, piece => float.Parse(piece, CultureInfo.InvariantCulture));

    public static int[] SplitToIntArray(string str) => Split(str, piece => int.Parse(piece, CultureInfo.InvariantCulture));

    /// <summary>A table's value; a missing or blank one is logged and reads "0".</summary>
    public static string GetDictionaryValue(Dictionary<string, string> dic, string key)
    {
        if (dic.GetValueOrDefault(key)?.Trim() is { Length: > 0 } value) return value;
        LogCtrl.Error($"FileTools GetDictionaryValue: 读取配置数据表中 key = {key}不存在或值为空！");
        return "0";
    }

    public static TValue? GetDictionaryValue<TKey, TValue>(Dictionary<TKey, TValue> dic, TKey key) where TKey : notnull =>
        dic.GetValueOrDefault(key);

    /// <summary>The value of the key at a place in the order of the keys.</summary>
    public static TValue? GetValueInDictionaryByIndex<TKey, TValue>(Dictionary<TKey, TValue> dic, int index) where TKey : notnull =>
        dic.Values.ElementAtOrDefault(index);

    /// <summary>The place of a key in the order of the keys, -1 for one that isn't there.</summary>
    public static int GetIndexInDictionaryByKey<TKey, TValue>(Dictionary<TKey, TValue> dic, TKey key) where TKey : notnull =>
        dic.Keys.ToList().IndexOf(key);

    // Numbers to bytes and back: TypeConvert does the work.
    public static byte[] ConventIntToBytesLH(int num) => TypeConvert.ConventIntToBytesLH(num);
    public static byte[] ConventIntToBytesHL(int num) => TypeConvert.ConventIntToBytesHL(num);
    public static byte[] ConventShortToBytesLH(short num) => TypeConvert.ConventShortToBytesLH(num);
    public static byte[] ConventShortToBytesHL(short num) => TypeConvert.ConventShortToBytesHL(num);
    public static int ConventBytesToIntLH(byte[] data, ref int skip) => TypeConvert.ConventBytesToIntLH(data, ref skip);
    public static int ConventBytesToIntHL(byte[] data, ref int skip) => TypeConvert.ConventBytesToIntHL(data, ref skip);
    public static short ConventBytesToShortLH(byte[] data, ref int skip) => TypeConvert.ConventBytesToShortLH(data, ref skip);
    public static short ConventBytesToShortHL(byte[] data, ref int skip) => TypeConvert.ConventBytesToShortHL(data, ref skip);
    public static void ConventWriteBytesToBytes(byte[] disBytes, byte[] tmpBytes, ref int skip) =>
        TypeConvert.ConventWriteBytesToBytes(disBytes, tmpBytes, ref skip);
    public static byte[] ConventReadBytesFormBytes(byte[] data, ref int skip, int length) =>
        TypeConvert.ConventReadBytesFormBytes(data, ref skip, length);
    public static int GetMaxValueFormArr(int[] arr) => TypeConvert.GetMaxValueFormArr(arr);
    public static int GetMinValueFormArr(int[] arr) => TypeConvert.GetMinValueFormArr(arr);

    /// <summary>The decimal digits by their place value: 305 is 5 ones, 0 tens, 3 hundreds.</summary>
    public static Dictionary<int, int> FactorizationNumber(int number) => Utilities.FactorizationNumber(number);

    /// <summary>The digits in another base by their position, the lowest at 1.</summary>
    public static Dictionary<int, int> FactorizationNumber(int baseNum, int number)
    {
        var digits = new Dictionary<int, int>();
        for (int position = 1; number != 0; position++, number /= baseNum) digits[position] = number % baseNum;
        return digits;
    }

    public static Node GetRootSceneObject(Node obj) => obj.Root;

    /// <summary>How large the object's mesh is at the scale of its root; zero without a mesh.</summary>
    public static Vector3 GetObjectSizeByMesh(Node obj) =>
        obj.Get<Renderer>()?.Mesh is { } mesh ? (mesh.High - mesh.Low) * obj.Root.LocalScale : Vector3.Zero;

    static T[] Split<T>(string text, Func<string, T> parse) =>
        Array.ConvertAll(text.Split('|', StringSplitOptions.TrimEntries), piece => piece == "" ? default! : parse(piece));
}
