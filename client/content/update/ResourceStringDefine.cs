/// <summary>The numbers of the update's texts in "Update/UpdateTips".</summary>
public static class ResourceStringDefine
{
    public static readonly int START = 1;
    public static readonly int EXTRACT = 2;
    public static readonly int LOADING_ASSETS = 3;
    public static readonly int LOADING_SERVER_SWITCH = 4;
    public static readonly int DOWNLOADING_ERROR = 5;
    public static readonly int DOWNLOADING_PROGRESS = 6;
    /// <summary>
    /// Its text is formatted with two values: {0} the version code, {1} the platform.
    /// </summary>
    public static readonly int READING_SWITCH_ERROR = 7;
    /// <summary>
    /// Takes the same two values, and {2} is the address list as received, so that the box can show
    /// what was wrong with it.
    /// </summary>
    public static readonly int READING_SWITCH_FORMAT_ERROR = 8;
    public static readonly int APP_UPDATE_NECESSARY = 14;
    /// <summary>
    /// Shares number 3 with LOADING_ASSETS, so both show the same text, and a change to that text
    /// in the resource changes both.
    /// </summary>
    public static readonly int RESOURCE_LOAD = 3;
    public static readonly int NO_WIFI_UPDATE = 9;
    public static readonly int GAME_VERSION = 10;
    public static readonly int INNER_VERSION = 11;
    public static readonly int RES_VERSION = 12;
    /// <summary>
    /// Shown both when a size check fails beforehand and when a write fails on a full disk.
    /// </summary>
    public static readonly int NOT_ENGOUGH_STORAGE = 13;
    public static readonly int BUTTON_LABEL = 15;
    public static readonly int CRC = 16;
    public static readonly int CRC_ERROR = 17;
    public static readonly int NOT_ENOUGH_MEMORY = 18;
    /// <summary>
    /// Formatted with the data folder as {0}, after an UnauthorizedAccessException.
    /// </summary>
    public static readonly int CANT_WRITE = 19;
    public static readonly int PACKAGE_DAMAGED = 20;
    public static readonly int NEWER_CHARACTERS = 21;
    public static readonly int SILENT_WINDOW = 22;
    public static readonly int NO_SERVER = 23;
    public static readonly int CHARACTERS_RESTORED = 24;
    public static readonly int CHARACTERS_LOST = 25;
    public static readonly int SERVER_ENDED = 26;
    public static readonly int PART_FAILED = 27;
}
