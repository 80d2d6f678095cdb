/// <summary>A cooldown, in milliseconds of the device's clock.</summary>
public sealed class ClientCDInstance
{
    /// <summary>The whole length.</summary>
    public float CDTime { get; private set; }

    public long CDEndTime { get; private set; }

    /// <param name="lastTime">What is left of it.</param>
    /// <param name="cdTime">The whole length.</param>
    public void StartCD(float lastTime, float cdTime) => ContinueCD(TimeManager.GetLocalTime() + (long)lastTime, cdTime);

    public void ContinueCD(long endTime, float cdTime) => (CDEndTime, CDTime) = (endTime, cdTime);

    public bool IsCD() => TimeManager.GetLocalTime() < CDEndTime;

    /// <summary>How much is left, from 1 to 0.</summary>
    public float GetCDProgress()
    {
        long left = CDEndTime - TimeManager.GetLocalTime();
        return left > 0 && CDTime > 0 ? left / CDTime : 0;
    }
}
