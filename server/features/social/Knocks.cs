namespace Server;

/// <summary>
/// Every player's door. What others send him unasked knocks here first: he hears nothing from those whom he blocks, and those who
/// got a no, or several times no answer, have to wait, longer each time.
/// </summary>
sealed class Knocks : Feature
{
    const int mostUnanswered = 5, firstPause = 15, mostDoublings = 4;
    const long forgottenAfter = 60 * 60 * 1000;

    /// <param name="Count">Knocks in a row without a yes.</param>
    public readonly record struct Caller(int Count, long WaitsUntil);

    sealed class Callers
    {
        public Dictionary<long, Caller> ById = [];
    }

    /// <summary>Whether he hears it. Who has to wait is refused; who is blocked mustn't notice.</summary>
    /// <param name="quietly">Who has to wait isn't refused either, as when he asks many at once.</param>
    public bool Reaches(Player from, Player to, bool quietly = false)
    {
        if (from.IsResident || to.IsResident) return !Get<Friends>().Blocks(to, from.Id);
        Answered(from, to.Id, yes: true);       // whom he asks may ask him
        var callers = to.Kept<Callers>().ById;
        foreach (var (id, old) in callers)
            if (old.WaitsUntil + forgottenAfter < Clock.Now) callers.Remove(id);
        var caller = callers.GetValueOrDefault(from.Id);
        long wait = caller.WaitsUntil - Clock.Now;
        Require(wait <= 0 || quietly, Texts.Knock_Wait, to.Name, wait / 1000 + 1);
        if (wait > 0) return false;
        callers[from.Id] = After(caller.Count + 1);
        return !Get<Friends>().Blocks(to, from.Id);
    }

    /// <summary>The same for words: friends whom he has added himself may write as much as they like.</summary>
    public bool ReachesInWords(Player from, Player to, bool quietly = false)
    {
        if (!Get<Friends>().AreFriends(to, from.Id)) return Reaches(from, to, quietly);
        Answered(from, to.Id, yes: true);       // he may have written to one who hasn't added him
        return true;
    }

    public void Answered(Player player, long caller, bool yes)
    {
        var callers = player.Kept<Callers>().ById;
        if (yes) callers.Remove(caller);
        else callers[caller] = After(Math.Max(callers.GetValueOrDefault(caller).Count, mostUnanswered));
    }

    Caller After(int count) =>
        new(count, count < mostUnanswered ? Clock.Now : Clock.In(firstPause << Math.Min(count - mostUnanswered, mostDoublings)));
}
