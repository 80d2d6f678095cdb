/// <summary>A digit that rolls: a strip of 1, 2 … 9, 0 behind a window. Those further left roll longer.</summary>
public sealed class FightPowerChangeItem : Component
{
    const int stripCells = 10;
    const float restSeconds = .5f, shortest = .1f;

    /// <summary>It ends with a second 1, so that the turn from 0 has no gap.</summary>
    [Child("Strip")] readonly Node strip = null!;

    float time, seconds;
    int steps;
    Action? finished;

    /// <summary>Whole turns beyond the way to the digit.</summary>
    [Setting] public int wrapTimes { get; set; } = 1;

    [Setting] public float moveTime { get; set; } = 2;

    /// <summary>Seconds that each digit stops before its left neighbour.</summary>
    [Setting] public float fGap { get; set; } = .2f;

    [Setting] public float itemSize { get; set; }

    /// <summary>The digit that is nearest to the window's middle.</summary>
    public int Digit => ((int)MathF.Round(strip.LocalPosition.Y / itemSize) + 1) % stripCells;

    /// <summary>How many cells lie between the strip's rest and a digit; the 1 takes a whole turn.</summary>
    public static int GetTargetIndex(int digit) => digit switch { 0 => stripCells - 1, 1 => stripCells, _ => digit - 1 };

    public void InitItem(int position, int digit, Action? onFinish)
    {
        (time, seconds, finished) = (0, Math.Max(shortest, moveTime - fGap * position), onFinish);
        steps = GetTargetIndex(digit) + stripCells * wrapTimes;
    }

    protected override void OnStep()
    {
        time += Clock.Delta;
        float rolled = time >= seconds ? 1 : 1 - MathF.Pow(2, -10 * time / seconds);
        strip.LocalPosition = new(0, rolled * steps % stripCells * itemSize, 0);
        if (time < seconds + restSeconds || finished is not { } call) return;
        finished = null;
        call();
    }
}
