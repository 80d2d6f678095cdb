/// <summary>Looks once a frame what has the player's attention, and lets what comes unasked come, go and come again.</summary>
public sealed class PopUpManager : Singleton<PopUpManager>
{
    readonly List<PopUp> popUps = [];

    /// <summary>When his attention was last taken so much.</summary>
    readonly double[] lastAt = [.. Enum.GetValues<Attention>().Select(static _ => double.MinValue)];

    public Attention Attention { get; private set; }

    /// <summary>Whether one of them shows this screen, and leaves him what is behind it.</summary>
    internal bool ShowsBeside(EnumUIType screen)
    {
        foreach (var popUp in popUps) if (popUp.Beside == screen) return true;
        return false;
    }

    internal void Await(PopUp popUp) => popUps.Add(popUp);

    public override void On_Update(float ElapsedSeconds)
    {
        Attention = PopUps.GetAttention(isAwaited: popUps.Count > 0);
        Array.Fill(lastAt, Clock.Time, 0, (int)Attention + 1);
        if (popUps.Count > 0) Arrange();
    }

    /// <summary>One comes in a frame: in the next, it has his attention.</summary>
    void Arrange()
    {
        foreach (var popUp in popUps.ToArray())
            if (!popUp.Stays(Attention)) popUps.Remove(popUp);
        if (popUps.Find(popUp => popUp.MayCome(calmSince: lastAt[(int)popUp.Kind])) is not { } next) return;
        popUps.Remove(next);
        if (next.Open()) popUps.Insert(0, next);
    }
}
