/// <summary>The holes of one part of the equipment.</summary>
public sealed class GemSlotData
{
    /// <summary>Rising.</summary>
    public List<int> HoleIdList { get; } = [];
}
