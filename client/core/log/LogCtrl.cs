using System.Globalization;

namespace GameLog;

/// <summary>
/// The game's log: lines with the server's time, shown while the log switch is on. Any thread may write, and no call throws.
/// </summary>
public sealed class LogCtrl
{
    static readonly Lock _lockObj = new();
    static volatile LogCtrl? _instance;

    /// <summary>The log switch: lines go to the console, or, when off, to the writer hook.</summary>
    public static bool IsDebug = true;

    /// <summary>Set together with <see cref="IsDebug"/>.</summary>
    public static bool IsWriteConsole = true;

    readonly IWriteLogFile writeLogFile = MobileWriteLogFile.Instance;

    /// <summary>The last line written.</summary>
    public string message { get; private set; } = "";

    public static LogCtrl Instance
    {
        get
        {
            if (_instance is { } made) return made;
            lock (_lockObj) return _instance ??= new LogCtrl();
        }
    }

    public static void Debug(object? msg, params object?[] objs) => Instance.log(LogType.Debug, msg, objs);
    public static void Info(object? msg, params object?[] objs) => Instance.log(LogType.Info, msg, objs);
    public static void Warn(object? msg, params object?[] objs) => Instance.log(LogType.Warn, msg, objs);
    public static void Error(object? msg, params object?[] objs) => Instance.log(LogType.Error, msg, objs);

    /// <summary>Writes only when the condition doesn't hold.</summary>
    public static void Assert(bool condition, object? msg, params object?[] objs)
    {
        if (!condition) Instance.log(LogType.Assert, msg, objs);
    }

    public void OnInit() { }

    public void StopLog() { }

    public void log(LogType type, object? msg, params object?[]? objs)
    {
        string time = TimeManager.Instance.currenTime.ToString("HH:mm:ss:fff", CultureInfo.InvariantCulture);
        string text = msg?.ToString() ?? "";
        if (objs is { Length: > 0 }) text = Utilities.FormatFailReturnOrigin(text, objs);
        string line = $"{time} [{type}] {text}";
        message = line;
        if (IsDebug) Log.Write(LevelOf(type), line);
        else writeLogFile.ReceviveLog(line, "", type == LogType.Info ? LogType.Debug : type);
    }

    static LogLevel LevelOf(LogType type) => type switch
    {
        LogType.Debug => LogLevel.Debug,
        LogType.Info => LogLevel.Info,
        LogType.Warn => LogLevel.Warning,
        _ => LogLevel.Error,
    };
}
