/// <summary>A line of an apprenticeship's progress. The first has no goal, and says when it began.</summary>
public sealed record NovitiateProgressData(string Describe, ProgressPrototype? ProgressData = null,
    bool IsGetReward = false, int Number = 0)
{
    public bool IsFinish => Number >= ProgressData?.param;
}
