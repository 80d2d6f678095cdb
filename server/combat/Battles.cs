namespace Server;

/// <summary>Knows who is in a fight, and gives health and mana back to players who are not.</summary>
public sealed class Battles : Feature
{
    const int peaceSeconds = 5;

    // Per cent a second.
    const int atRest = 4, manaInFight = 1;

    /// <summary>The figure is in a fight, for the next few seconds at least.</summary>
    public void Join(Figure figure)
    {
        if (!figure.IsAlive) return;
        figure.Fighter.PeaceAt = Clock.In(peaceSeconds);
        if (figure.IsFighting) return;
        figure.Sheet[Stat.FightState] = 1;
        Clock.At(figure.Fighter.PeaceAt, () => Calm(figure));
    }

    public static void Leave(Figure figure)
    {
        figure.Sheet[Stat.FightState] = 0;
        figure.Fighter.Grudges.Clear();
    }

    protected internal override void Start() => Clock.Every(1, () =>
    {
        foreach (var player in World.Players.Where(player => player is { IsPresent: true, IsAway: false }))
        {
            Regain(player.Sheet, Stat.HP, Stat.MaxHP, player.IsFighting ? 0 : atRest);
            Regain(player.Sheet, Stat.MP, Stat.MaxMP, player.IsFighting ? manaInFight : atRest);
        }
    });

    [On]
    void Struck(Figure victim, Hurt deed)
    {
        Join(victim);
        Join(deed.By);
    }

    void Calm(Figure figure)
    {
        if (!figure.IsFighting) return;
        if (Clock.Now >= figure.Fighter.PeaceAt) Leave(figure);
        else Clock.At(figure.Fighter.PeaceAt, () => Calm(figure));
    }

    internal static void Regain(Sheet sheet, Stat stat, Stat most, int percent)
    {
        if (percent > 0 && sheet[stat] < sheet[most]) sheet[stat] += Math.Max(1, sheet[most] * percent / 100);
    }
}
