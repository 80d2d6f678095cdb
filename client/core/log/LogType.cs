namespace GameLog;

public enum LogType { Debug, Info, Warn, Error, Assert }
