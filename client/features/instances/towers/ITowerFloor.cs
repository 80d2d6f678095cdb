/// <summary>What the floors of both towers have in common.</summary>
public interface ITowerFloor
{
    int PrototypeId { get; }
    string LayerName { get; }
    string IconPos { get; }
    int Fighting { get; }
    string RewardDisposable { get; }
}
