/// <summary>The toolbox of every screen: here numbers, parameters, and objects by the name of their class.</summary>
public static partial class Utilities
{
    static int number = -1;

    /// <summary>0, 1, 2 and so on; from any thread.</summary>
    public static int NextNumber() => Interlocked.Increment(ref number);

    public static int RandomNumber() => Chance.Dice.Next();

    /// <summary>Both ends included.</summary>
    public static int RandomNumber(int min, int max) => (int)Chance.Dice.NextInt64(min, max + 1L);

    /// <summary>The decimal digits by their place value: 305 is 5 ones, 0 tens, 3 hundreds.</summary>
    public static Dictionary<int, int> FactorizationNumber(int number)
    {
        var digits = new Dictionary<int, int>();
        for (int place = 1; number != 0; number /= 10)
        {
            digits[place] = number % 10;
            if (number is > 9 or < -9) place *= 10;
        }
        return digits;
    }

    public static void AddValueToDict(KeyValuePair<int, int> bounsValue, Dictionary<int, int> valueDict) =>
        valueDict[bounsValue.Key] = valueDict.GetValueOrDefault(bounsValue.Key) + bounsValue.Value;

    public static double Radian2Angle(float radian) => radian * 180 / Math.PI;

    public static double Angle2Radian(float angle) => angle / 180 * Math.PI;

    public static int GetParamsLength(object?[]? mParams) => mParams?.Length ?? 0;

    /// <summary>A parameter by its place; null for one that isn't there, an error when T can't be null.</summary>
    public static T GetParam<T>(int index, object?[]? mParams) => (T)mParams?.ElementAtOrDefault(index)!;

    public static List<T> ConverIListToList<T>(IList<T> list) => [.. list];

    /// <summary>The game's class of that name.</summary>
    public static Type? CreateTypeByName(string className)
    {
        try { return typeof(Utilities).Assembly.GetType(className); }
        catch (Exception e)
        {
            LogCtrl.Debug("CreateTypeByName,ClassName:{0}, Exception:{1}.", className, e.Message);
            return null;
        }
    }

    public static T? CreateObjectByName<T>(string className) where T : class => CreateObjectByType<T>(CreateTypeByName(className));

    /// <summary>A new object of a class; none, and a line in the log, when that fails.</summary>
    public static T? CreateObjectByType<T>(Type? type) where T : class
    {
        if (type is null) return null;
        try { return (T)Activator.CreateInstance(type)!; }
        catch (Exception e)
        {
            LogCtrl.Debug("CreateObjectByName,ClassName:{0}, Exception:{1}.", type.FullName, e.Message);
            return null;
        }
    }
}
