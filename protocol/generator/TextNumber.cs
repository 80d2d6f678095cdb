namespace Generator;

/// <summary>The id of a text that nobody has picked one for. It follows from the text alone, so all rooms find the same.</summary>
static class TextNumber
{
    /// <summary>Ids below this one are picked by hand.</summary>
    const uint First = 100_000_000;

    public static int Of(string text)
    {
        const uint fnvStart = 2166136261, fnvPrime = 16777619;
        uint hash = fnvStart;
        foreach (byte part in System.Text.Encoding.UTF8.GetBytes(text)) hash = (hash ^ part) * fnvPrime;
        return (int)(First + hash % (int.MaxValue - First));
    }
}
