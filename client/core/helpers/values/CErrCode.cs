/// <summary>What the framework's helpers answer instead of throwing: 0, or a negative number that tells what went wrong.</summary>
public static class CErrCode
{
    /// <summary>
    /// BitHelper.BitSetN and BitResetN give this whenever the type has the bit, also when the bit
    /// already had the wanted value, so it doesn't tell whether anything changed. The other codes
    /// here are all below zero, so a caller can test for 0 or for a negative number. As 0 is also
    /// the default of an int, a result that was never set reads as success.
    /// </summary>
    public const int ERR_CommonSuccess = 0;

    /// <summary>
    /// Constants are compiled into the code that uses them: when a number changes, an assembly
    /// built against the old one keeps it until it is rebuilt. No two constants of this class share
    /// a number, and a new one has to keep to that, or callers can't tell the two apart.
    /// </summary>
    public const int ERR_SYS_ERROR = -10001;
    public const int ERR_SYS_NOT_ENOUGH_MEMORY = -10002;
    /// <summary>
    /// Differs from ERR_NET_TIMEOUT, which is -22702; a caller that wants to catch both has to
    /// compare with both.
    /// </summary>
    public const int ERR_SYS_TIMEOUT = -10003;
    public const int ERR_SYS_THREAD_ERROR = -10004;
    public const int ERR_SYS_COROUTINE_ERROR = -10005;
    public const int ERR_SYS_TXT_ERROR = -10006;
    public const int ERR_SYS_TXT_LENGTH_ERROR = -10007;
    public const int ERR_SYS_TXT_LENGTH_TOO_SHORT = -10008;
    public const int ERR_SYS_TXT_LENGTH_TOO_LONG = -10009;
    public const int ERR_SYS_TXT_LENGTH_INVALID_CHAR = -10010;
    public const int ERR_SYS_TXT_IS_EMPTY = -10011;
    public const int ERR_SYS_MODULE_ERROR = -10012;
    public const int ERR_SYS_MODULE_NOT_FOUND = -10013;

    /// <summary>
    /// The answer of BitHelper.BitSetN and BitResetN to a bit that the type doesn't have; the data
    /// then stays as it was. For an int, bits 0 to 31 pass, while 32 and -1 don't, because the cast
    /// to uint makes a negative number too large. BitCheck answers false instead of giving this
    /// code.
    /// </summary>
    public const int ERR_BASE_BIT_PARAMETER_ERROR = -15001;
    public const int ERR_BASE_DES_PARAMETER_ERROR = -15002;
    public const int ERR_BASE_RSA_PARAMETER_ERROR = -15003;
    public const int ERR_BASE_EVENTDISPATCHER_NO_EXIST_ERROR = -15004;
    public const int ERR_BASE_DES_GENERATEKEY_ERROR = -15005;
    public const int ERR_BASE_RSA_GENERATEKEY_ERROR = -15006;
    public const int ERR_BASE_TYPECOVER_STRING_PARAMETER_ERROR = -15007;
    public const int ERR_BASE_TYPECOVER_LENGTH_ERROR = -15008;
    public const int ERR_BASE_TYPE_CHANGE_ERROR = -15009;
    public const int ERR_BASE_TYPE_CHANGE_PARAMETER_ERROR = -15010;
    public const int ERR_BASE_TYPE_CHANGE_EXCEPTION_ERROR = -15011;
    public const int ERR_BASE_STRING_INPUT_ERROR = -15012;
    public const int ERR_BASE_STRING_OLDVALUE_ERROR = -15013;
    public const int ERR_BASE_STRING_OLDVALUE_LENGTH_ERROR = -15014;
    public const int ERR_BASE_STRING_NOTMATCH_ERROR = -15015;
    public const int ERR_BASE_STRING_PARAMETER_ERROR = -15016;
    public const int ERR_BASE_STRING_STYLE_ERROR = -15017;
    public const int ERR_BASE_STRING_PARAMETER_LENGTH_ERROR = -15018;
    public const int ERR_BASE_TIMEDATE_PARAMETER_ERROR = -15019;
    public const int ERR_BASE_TIMEDATE_DATEDIFF_EXCEPTION = -15020;
    public const int ERR_BASE_TIMEDATE_EXCEPTION = -15021;
    public const int ERR_BASE_MD5_DIRECTORY_PARAMETER_ERROR = -15022;
    public const int ERR_BASE_PB_REGISTER_REPEAT = -15023;
    public const int ERR_BASE_PB_REGISTER_NULL = -15024;
    public const int ERR_BASE_PB_REGISTER_NOTFOUND = -15025;
    public const int ERR_BASE_PB_SERIAL_ERROR = -15026;
    /// <summary>
    /// The ERR_BASE_NET codes from here to -15042 are numbered apart from the ERR_NET ones, which
    /// lie between -22700 and -22720, so a test on one range misses the other.
    /// </summary>
    public const int ERR_BASE_NET_HTTP_URIREPEAT = -15027;
    public const int ERR_BASE_NET_HTTP_URIISNULL = -15028;
    public const int ERR_BASE_NET_HTTP_GETEXCEPTION = -15029;
    public const int ERR_BASE_NET_HTTP_POSTEXCEPTION = -15030;
    public const int ERR_BASE_NET_HTTP_POSTSTREAMERROR = -15031;
    public const int ERR_BASE_NET_SOCKET_ISCONNECTED = -15032;
    public const int ERR_BASE_NET_SOCKET_CONNEXCEPTION = -15033;
    public const int ERR_BASE_NET_SOCKET_DISCONNECT = -15034;
    public const int ERR_BASE_NET_SOCKET_SENDEXCEPTION = -15035;
    public const int ERR_BASE_NET_SOCKET_RECVEXCEPTION = -15036;
    public const int ERR_BASE_NET_SOCKET_MSGNOTENOUGHT = -15037;
    public const int ERR_BASE_NET_SOCKET_MSGDECODEERR = -15038;
    public const int ERR_BASE_NET_SOCKET_NETSTATEERR = -15039;
    public const int ERR_BASE_NET_SOCKET_NOCREATECLIENT = -15040;
    public const int ERR_BASE_NET_SOCKET_RECVQUEUENULL = -15041;
    public const int ERR_BASE_NET_SOCKET_TMPRECVQUEUENULL = -15042;

    public const int ERR_INTERNATIONAL_ERROR = -21000;

    public const int ERR_LOG_ERROR = -21100;
    public const int ERR_LOG_TYPE_ERROR = -21101;

    public const int ERR_VERSION_ERROR = -22500;
    /// <summary>
    /// No constant has -22501, so the codes of a block can't be walked through by counting.
    /// </summary>
    public const int ERR_VERSION_VERSION_EXPIRED = -22502;

    public const int ERR_DATA_MANAGER_ERROR = -22600;

    /// <summary>
    /// Takes the round number of its block, and the more detailed names go down from it. The step
    /// from -22709 to -22711 leaves one number out.
    /// </summary>
    public const int ERR_NET_ERROR = -22700;
    public const int ERR_NET_CONNECTION_ERROR = -22701;
    public const int ERR_NET_TIMEOUT = -22702;
    public const int ERR_NET_IP_ERROR = -22703;
    public const int ERR_NET_IP_BIND_ERROR = -22704;
    public const int ERR_NET_SERVER_START_ERROR = -22705;
    public const int ERR_NET_RECV_DATA_ERROR = -22706;
    public const int ERR_NET_SEND_DATA_ERROR = -22707;
    public const int ERR_NET_TOO_MANY_CONNECTION = -22708;
    public const int ERR_NET_NOT_ENOUGH_BUFFER = -22709;
    public const int ERR_NET_CLOSED = -22711;
    public const int ERR_NET_INVALID = -22712;
    public const int ERR_NET_PDU_ERROR = -22713;
    public const int ERR_NET_PDU_LENGTH_ERROR = -22714;
    public const int ERR_NET_PDU_PARSEC_ERROR = -22715;
    public const int ERR_NET_PDU_CHECKSUM_ERROR = -22716;
    public const int ERR_NET_PDU_INVALID_PROTOCOL = -22717;
    public const int ERR_NET_PDU_TIMEC_OUT = -22718;
    public const int ERR_NET_PDU_INVALID_FIELD = -22719;
    public const int ERR_NET_PDU_UNKNOWN_VERSION = -22720;

    public const int ERR_ASSET_ERROR = -22900;
    public const int ERR_ASSET_FILE_NOT_FOUND = -22901;
    public const int ERR_ASSET_FILE_RW_ERROR = -22902;
    public const int ERR_ASSET_FILE_DISK_FULL = -22903;
    public const int ERR_ASSET_FILE_LOAD_ERROR = -22904;
    public const int ERR_ASSET_PATH_NOT_FOUND = -22905;
    public const int ERR_ASSET_PATH_CREATE_ERROR = -22906;
    public const int ERR_ASSET_PATH_CHANEC_ERROR = -22907;
    public const int ERR_ASSET_PATH_RW_ERROR = -22908;
    public const int ERR_ASSET_PARAMETER_NULL = -22909;
    public const int ERR_ASSET_LOAD_STYLE_NOT_FOUND = -22910;
    public const int ERR_ASSET_LOADED_OBJECT_NOT_FOUND = -22911;
    public const int ERR_ASSET_FILE_ARGUMENT_ERROR = -22912;
    public const int ERR_ASSET_FILE_COPY_ERROR = -22913;
    public const int ERR_ASSET_FILE_DELETE_ERROR = -22914;
    /// <summary>
    /// This code and the next have ERR_BASE names but numbers of the ERR_ASSET block, -22900 to
    /// -22920. Sorting by number puts them with the assets, sorting by name with -15001 and those
    /// after it.
    /// </summary>
    public const int ERR_BASE_FILE_NO_EXIST_ERROR = -22915;
    public const int ERR_BASE_FILE_LOADMAP_EXCEPTION_ERROR = -22916;
    public const int ERR_ASSET_FILE_ENCODING_ERROR = -22917;
    public const int ERR_ASSET_FOLDER_NOTEXIST = -22918;
    public const int ERR_ASSET_FOLDER_EXIST = -22919;
    public const int ERR_ASSET_FOLDER_NOTEMPTY = -22920;

    /// <summary>
    /// Unlike -22700 or -22900, the round number is one particular failure here, not a general one.
    /// The codes go in pairs, compressing on the even number and decompressing on the odd one after
    /// it, such as -23202 and -23203 for GZip.
    /// </summary>
    public const int ERR_BASE_ZIP_BZIP2COMPRESS_ERROR = -23200;
    public const int ERR_BASE_ZIP_BZIP2DECOMPRESS_ERROR = -23201;
    public const int ERR_BASE_ZIP_GZIPCOMPRESS_ERROR = -23202;
    public const int ERR_BASE_ZIP_GZIPDECOMPRESS_ERROR = -23203;
    public const int ERR_BASE_ZIP_ZIPCOMPRESS_ERROR = -23204;
    public const int ERR_BASE_ZIP_ZIPDECOMPRESS_ERROR = -23205;
}
