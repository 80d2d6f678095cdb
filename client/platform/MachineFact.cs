/// <summary>
/// Something about the machine that takes a while to find out. Whoever asks gets the last answer at once, and has a newer
/// one looked up for the next time.
/// </summary>
public sealed class MachineFact
{
    readonly Func<int> find;
    Task<int> known, newer;

    public MachineFact(Func<int> find)
    {
        this.find = find;
        known = newer = Task.Run(find);
    }

    public int Value
    {
        get
        {
            if (newer.IsCompleted) (known, newer) = (newer, Task.Run(find));
            return known.Result;
        }
    }
}
