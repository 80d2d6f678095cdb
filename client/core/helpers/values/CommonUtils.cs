/// <summary>Between the world's vectors and the servers', and copies of lists without repeats.</summary>
public static partial class CommonUtils
{
    /// <summary>The servers count places and directions in ten-thousandths.</summary>
    const float protocolUnits = 10000;

    public static Vector3 ToVector3(Vector3Info? src) => src is null ? Vector3.Zero : new Vector3(src.X, src.Y, src.Z) / protocolUnits;

    public static Vector3Info ToPBVector3(Vector3 src)
    {
        src *= protocolUnits;
        return new() { X = (int)src.X, Y = (int)src.Y, Z = (int)src.Z };
    }

    /// <summary>The direction alone; zero stays zero.</summary>
    public static Vector3Info NomallizeToPBVector3(Vector3 src) =>
        ToPBVector3(src.Length() > 1e-5f ? Vector3.Normalize(src) : Vector3.Zero);

    /// <summary>Whether there are digits from 0 to 9 only, and at least one.</summary>
    public static bool IsNumString(string? text) => !string.IsNullOrEmpty(text) && text.All(char.IsAsciiDigit);

    /// <summary>Adds the elements of another list, each only once unless told otherwise.</summary>
    public static void CopyFrom<T>(List<T>? dest, IReadOnlyList<T>? src, bool autoUniqueness = true)
    {
        if (dest is null || src is null) return;
        foreach (var item in src)
            if (!autoUniqueness || !dest.Contains(item)) dest.Add(item);
    }

    /// <summary>Adds the pairs of another map. Keys that are there keep their values, or are an error without autoUniqueness.</summary>
    public static void CopyFrom<TKey, TValue>(Dictionary<TKey, TValue>? dest, Dictionary<TKey, TValue>? src, bool autoUniqueness = true)
        where TKey : notnull
    {
        if (dest is null || src is null) return;
        foreach (var (key, value) in src)
            if (!dest.TryAdd(key, value) && !autoUniqueness) throw new ArgumentException($"{key} is there already.");
    }
}
