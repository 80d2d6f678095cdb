/// <summary>How a progress is told: the part that is done, or the seconds that are left.</summary>
public enum SmallProgressShowType { ZeroToOne, CountDown }
