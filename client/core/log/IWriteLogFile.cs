namespace GameLog;

/// <summary>Where log lines go while the log switch is off.</summary>
public interface IWriteLogFile
{
    void InitLog();
    void ReceviveLog(string logMsg, string strackTraceMsg, LogType type);
}
