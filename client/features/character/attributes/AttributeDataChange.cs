/// <summary>What the last update did to an attribute.</summary>
/// <param name="PreviousValue">-1 for one that wasn't there before.</param>
public sealed record AttributeDataChange(int Key, long PreviousValue, long CurrentValue)
{
    public long GetSub() => CurrentValue - PreviousValue;
}
