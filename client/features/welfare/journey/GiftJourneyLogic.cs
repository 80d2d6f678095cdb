/// <summary>The tasks of one day of the journey.</summary>
public sealed record GiftJourneyLogic(int Day, IReadOnlyList<JourneyPrototype> Tasks)
{
    public static ClaimState GetState(JourneyPrototype task) => Claim.StateOf(
        claimed: GiftJourneyModule.Instance.IsReceivedID(task.JourneyType, task.PrototypeId),
        reached: GiftJourneyModule.Instance.GetProgress(task.JourneyType) >= task.TypeParam);
}
