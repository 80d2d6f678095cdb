/// <summary>What is read from tables: sine, cosine and chance.</summary>
public static partial class MathfUtils
{
    public const int _trigTableSize = 4095;
    public const int _trigTableSizeMask = 4094;     // so only every other entry is read
    public const float _trigTableFactor = _trigTableSize / TWO_PI;
    public const float _trigTableAngleUnit = TWO_PI / _trigTableSize;

    static readonly float[] _sinTable = new float[_trigTableSize], _cosTable = new float[_trigTableSize];
    static bool _needInited = true;
    static int _nextRandId = Chance.Dice.Next(120);

    static readonly float[] _randTable = Array.ConvertAll(
    [
        6, 83, 74, 15, 33, 91, 21, 67, 95, 13, 64, 42, 99, 14, 94, 32, 2, 26, 28, 56, 73, 11, 73, 88, 81, 23, 33, 41, 19, 66,
        18, 3, 95, 48, 22, 64, 8, 51, 41, 79, 23, 12, 62, 26, 84, 46, 75, 23, 95, 73, 21, 84, 7, 18, 22, 72, 87, 37, 81, 25,
        49, 1, 54, 24, 58, 68, 19, 4, 33, 55, 21, 88, 61, 2, 61, 36, 77, 80, 50, 24, 69, 7, 23, 82, 98, 85, 15, 39, 62, 58,
        23, 44, 33, 76, 9, 65, 33, 77, 12, 56, 22, 99, 41, 3, 38, 55, 89, 29, 36, 46, 7, 86, 95, 72, 94, 68, 77, 36, 22, 39,
    ], percent => percent / 100f);

    public static float LastSinValue { get; private set; }
    public static float LastCosValue { get; private set; }

    public static void InitOptimizeTable()
    {
        if (!_needInited) return;
        _needInited = false;
        float angle = 0;
        for (int i = 0; i < _trigTableSize; i++, angle += _trigTableAngleUnit)
            (_sinTable[i], _cosTable[i]) = ((float)Math.Sin(angle), (float)Math.Cos(angle));
    }

    /// <summary>Right to about 0.003.</summary>
    public static float Sin(float fValue)
    {
        InitOptimizeTable();
        return _sinTable[IndexOf(fValue)];
    }

    public static float Cos(float fValue)
    {
        InitOptimizeTable();
        return _cosTable[IndexOf(fValue)];
    }

    /// <summary>Both at once, into <see cref="LastSinValue"/> and <see cref="LastCosValue"/>.</summary>
    public static void SinAndCos(float fValue) => (LastSinValue, LastCosValue) = (Sin(fValue), Cos(fValue));

    /// <summary>0.01 to 0.99, in an order that repeats after 120.</summary>
    public static float RandomValue() => _randTable[_nextRandId = (_nextRandId + 1) % _randTable.Length];

    public static float RandomBeteen(float low, float top) => (top - low) * RandomValue() + low;

    /// <summary>From 0 up to the range, which itself never comes.</summary>
    public static int RandomInt(int range) => (int)(RandomValue() * range);

    /// <summary>Swaps two elements so many times, as often as there are elements with -1.</summary>
    public static T[] Shuffle<T>(T[] objects, int num)
    {
        for (int left = num == -1 ? objects.Length : num; left > 0; left--)
        {
            int a = RandomInt(objects.Length), b = RandomInt(objects.Length);
            (objects[a], objects[b]) = (objects[b], objects[a]);
        }
        return objects;
    }

    static int IndexOf(float angle) =>
        (angle >= 0 ? (int)(angle * _trigTableFactor) : ~(int)(angle * -_trigTableFactor)) & _trigTableSizeMask;
}
