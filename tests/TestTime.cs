namespace Tests;

/// <summary>The time of a test's client and server: a Wednesday noon that only the test moves.</summary>
public sealed class TestTime : TimeProvider
{
    long ticks = new DateTimeOffset(2026, 3, 4, 12, 0, 0, TimeSpan.Zero).UtcTicks;

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Zone;

    public override DateTimeOffset GetUtcNow() => new(Interlocked.Read(ref ticks), TimeSpan.Zero);

    public void Advance(TimeSpan span) => Interlocked.Add(ref ticks, span.Ticks);
}
