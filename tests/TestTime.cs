namespace Tests;

/// <summary>The time of a test's client and server: a Wednesday noon that only the test moves.</summary>
public sealed class TestTime : TimeProvider
{
    long ticks = new DateTimeOffset(2026, 3, 4, 12, 0, 0, TimeSpan.Zero).UtcTicks, setBack;

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Zone;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => new(GetTimestamp() - Interlocked.Read(ref setBack), TimeSpan.Zero);

    public override long GetTimestamp() => Interlocked.Read(ref ticks);

    /// <summary>Somebody sets the clock back; the time that has passed is what it was.</summary>
    public void SetBack(TimeSpan span) => Interlocked.Add(ref setBack, span.Ticks);

    public void Advance(TimeSpan span) => Interlocked.Add(ref ticks, span.Ticks);
}
