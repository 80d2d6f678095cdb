/// <summary>How far the game is with getting a lost connection back.</summary>
public enum EnumReconnectState
{
    Normal,
    /// <summary>Answers are missing; they may still come.</summary>
    Reconnecting,
    /// <summary>The player is asked.</summary>
    ReconnectUI,
    /// <summary>The player wants it; a new connection is on its way.</summary>
    ConfirmReconnect,
}
