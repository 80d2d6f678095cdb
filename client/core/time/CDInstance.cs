/// <summary>One cool-down, on the server's clock.</summary>
public sealed class CDInstance
{
    /// <summary>The whole length in milliseconds.</summary>
    public float CDTime { get; private set; }

    /// <summary>When it ends, in milliseconds since 1970.</summary>
    public long CDEndTime { get; private set; }

    /// <summary>Begins a cool-down with so many milliseconds left of a whole length.</summary>
    public void StartCD(float lastTime, float cdTime) => ContinueCD(TimeManager.Instance.GetCurrentTime() + (long)lastTime, cdTime);

    /// <summary>Takes over a cool-down whose end the server told.</summary>
    public void ContinueCD(long endTime, float cdTime) => (CDEndTime, CDTime) = (endTime, cdTime);

    public bool IsCD() => TimeManager.Instance.GetCurrentTime() < CDEndTime;

    /// <summary>How much is left, 1 at the start and 0 at the end.</summary>
    public float GetCDProgress() => CDTime > 0 ? Math.Max(0, CDEndTime - TimeManager.Instance.GetCurrentTime()) / CDTime : 0;
}
