/// <summary>Tells an editor the bounds of a setting; the game itself doesn't hold it to them.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class MinMaxRangeAttribute(float minLimit, float maxLimit) : Attribute
{
    public readonly float minLimit = minLimit, maxLimit = maxLimit;
}
