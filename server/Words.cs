namespace Server;

/// <summary>What the server itself names and its residents say. A name keeps the language in which it was given.</summary>
public static class Words
{
    /// <summary>Whoever runs the server tells here what its player reads; left alone that is English.</summary>
    public static Func<bool> ReadsChinese { get; set; } = () => false;

    internal static bool Chinese => ReadsChinese();

    internal static string Say(string chinese, string english) => Chinese ? chinese : english;

    /// <summary>The form from which a client picks its language.</summary>
    internal static string InAllLanguages(string chinese, string english) => $"40|{chinese}#10|{english}";
}
