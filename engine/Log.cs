namespace Engine;

/// <summary>How grave a line of the log is.</summary>
public enum LogLevel { Debug, Info, Warning, Error }

/// <summary>The console log; any thread may write.</summary>
public static class Log
{
    static readonly Lock gate = new();

    /// <summary>Hears every line before it is printed; tests collect errors here.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>Lines below this level are not printed.</summary>
    public static LogLevel Least { get; set; } = LogLevel.Debug;

    /// <summary>Where the lines go.</summary>
    public static Action<LogLevel, string> Print { get; set; } =
        static (level, text) => (level >= LogLevel.Warning ? Console.Error : Console.Out).WriteLine(text);

    public static void Debug(string text) => Write(LogLevel.Debug, text);
    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warn(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    public static void Write(LogLevel level, string text)
    {
        lock (gate)
        {
            Written?.Invoke(level, text);
            if (level >= Least) Print(level, text);
        }
    }
}
