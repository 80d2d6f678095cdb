namespace GameLog;

/// <summary>How grave a line of the log is.</summary>
public enum LogType { Debug, Info, Warn, Error, Assert }
