namespace QuarnZipLib;

public class ZipControlLog;
