/// <summary>The stages of start-up and login that the operator's statistics know.</summary>
public enum StatsGameInfoType
{
    ObbDownLoadStart = 1,
    ObbDownLoadEnd,
    DecompressResSatrt,
    DecompressResEnd,
    GetCDNAddressSatrt,
    GetCDNAddressEnd,
    CRCResStart,
    CRCResEnd,
    LoadConfigSatrt,
    LoadConfigEnd,
    SdkLoginSatrt,
    SdkLoginEnd,
    EndterServer,
    CreateRoleFinish,
}
