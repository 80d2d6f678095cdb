namespace QuarnZipLib;

/// <summary>Holds nothing: the packing helpers keep no log of their own.</summary>
public class ZipControlLog;
