namespace GameLog;

/// <summary>Keeps no lines of development tools either.</summary>
public sealed class EditorWriteLogFile : IWriteLogFile
{
    public void InitLog() { }
    public void ReceviveLog(string logMsg, string strackTraceMsg, LogType type) { }
}
