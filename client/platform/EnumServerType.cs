/// <summary>The server environments; each has web services of its own.</summary>
public enum EnumServerType
{
    Test_CompanyInternet = -101,
    Test_CompanyInternal = -100,
    Test_HongKong = -94,
    Test_Ceshsi2 = -93,
    Test_Shenhe = -92,
    Test_CeHua = -70,
    LocalHost = -60,
    Release = 1,
    AndroidRelease = 2,
    Review = 4,
    iOSRelease = 5,
    HKRelease = 6,
    ENRelease = 7,
    VTRelease = 8,
    KRRelease = 9,
    USRelease = 10,
    SEARelease = 11,
    LARelease = 12,
    Test_Drovik = 13,
    None = 14,
}
