namespace GameLog;

/// <summary>Keeps no lines: with the log switch off nothing is recorded.</summary>
public sealed class MobileWriteLogFile : Singleton<MobileWriteLogFile>, IWriteLogFile
{
    public void InitLog() { }
    public void ReceviveLog(string logMsg, string strackTraceMsg, LogType type) { }
}
