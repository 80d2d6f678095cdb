/// <summary>How far the line to a server has come.</summary>
public enum ConnectionStatus { NONE = 0, TRY_CONNECTING = 1, CONNECTED = 2, CONNECT_FAILED = 3, CLOSED = 4 }
