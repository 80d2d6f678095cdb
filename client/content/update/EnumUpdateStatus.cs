/// <summary>The steps of the update, in their order.</summary>
public enum EnumUpdateStatus
{
    START,
    OBB_DOWNLOAD,
    EXTRACT,
    LOAD_SERVER_SWITCH,
    LOAD_SERVER_VERSION,
    COMPARE_APP_CODE,
    DOWNLOAD_UPDATE,
    CRC_CHECK,

    /// <summary>A box tells the player what is wrong; its button ends the program.</summary>
    UPDATE_ERROR,
    FINISH,
}
