/// <summary>An open package and how many need it.</summary>
public sealed class LoadedAssetBundle(Package ab, int referenceCount = 1)
{
    public Package AB { get; } = ab;
    public int ReferenceCount { get; set; } = referenceCount;
}
