namespace Server;

/// <summary>Residents who stand in free attack and draw on anybody else who does, so that a lone player has somebody to duel.</summary>
sealed class Duellists : Feature
{
    const float challengeRange = 5;

    /// <summary>After a duel, so that the loser can walk away.</summary>
    const int restSeconds = 30;

    [Table("Resident")]
    sealed record DuellistRow(bool Duels);

    sealed class Rest
    {
        public long Until;
    }

    protected internal override void Tick(Place place)
    {
        foreach (var duellist in place.Players)
        {
            if (!Duels(duellist)) continue;
            var rest = duellist.Note<Rest>();
            if (duellist.IsFighting || !duellist.IsAlive) rest.Until = Clock.In(restSeconds);
            else if (Clock.Now >= rest.Until && duellist.Viewers.FirstOrDefault(IsRival) is { } rival) Get<Minds>().Engage(duellist, rival);

            bool IsRival(Player player) => player.Sheet[Stat.PKMode] == AttackModes.Free && duellist.DistanceTo(player) <= challengeRange;
        }
    }

    /// <summary>The attack mode in which a resident walks about.</summary>
    public int OwnMode(Player resident) => Duels(resident) ? AttackModes.Free : AttackModes.Peace;

    [On]
    void Arm(Player player, LoggedIn deed)
    {
        if (Duels(player)) player.Ask(new CGChangeAttackState { State = AttackModes.Free });
    }

    bool Duels(Player player) => Residents.RowOf(player) is { } row && Tables.Get<DuellistRow>(row.Id).Duels;
}
