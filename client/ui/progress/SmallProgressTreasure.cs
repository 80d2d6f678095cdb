/// <summary>An item that uses itself when the time is up.</summary>
public sealed class SmallProgressTreasure : SmallProgressData
{
    public PackageItem? PackItem { get; set; }
}
