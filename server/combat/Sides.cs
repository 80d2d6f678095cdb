namespace Server;

/// <summary>
/// Who may strike whom. Clients never ask the camps for that, so each is told of every other player whether he is fair game.
/// </summary>
public sealed class Sides : Feature
{
    const int hostile = -1;
    const int shieldedBelow = 92005;            // setting

    /// <summary>For so long after another player's last blow, one may strike back whatever one's mode.</summary>
    const int feudSeconds = 30;

    [Table("Camp")]
    sealed record CampRow(Dictionary<int, int> HostileRelation);

    sealed class Standing
    {
        /// <summary>The attack mode by which the others were last told.</summary>
        public long Mode;

        /// <summary>Until when.</summary>
        public readonly Dictionary<Player, long> Feuds = [];
    }

    /// <summary>Pairs that features keep from fighting each other, like those of a team.</summary>
    public List<Func<Figure, Figure, bool>> Truces { get; } = [];

    /// <summary>
    /// Places with rules of their own say here whether the first may strike the second; none leaves it to the usual ones.
    /// </summary>
    public List<Func<Figure, Figure, bool?>> Contests { get; } = [];

    public bool MayStrike(Figure attacker, Figure target) =>
        attacker.Answerable != target.Answerable && target.IsPresent && attacker.Place == target.Place
        && AreFoes(attacker.Answerable, target.Answerable);

    /// <summary>Tells a player and those around him anew whom they may strike.</summary>
    public void Retell(Player player)
    {
        foreach (var viewer in player.Viewers) Tell(viewer, player);
        foreach (var other in player.View.Seen.OfType<Figure>())
            if (other is Player or Car or Npc { IsMonster: true }) Tell(player, other);
    }

    protected internal override void Describe(PBCharacterInfo record, Figure figure, Player viewer)
    {
        if (figure.Answerable is Player or Car && figure != viewer) record.AddCharAttr(Relation(viewer, figure));
    }

    protected internal override void Tick(Place place)
    {
        foreach (var player in place.Players)
        {
            FollowMode(player);
            if (player.IsAway) continue;        // he couldn't be told of their end
            var feuds = player.Note<Standing>().Feuds;
            foreach (var (enemy, until) in feuds)
                if (until <= Clock.Now || !enemy.IsAlive || !player.IsAlive) SetFeud(player, enemy, until: null);
        }
    }

    /// <summary>Feuds may have begun while he couldn't be told, and a game that was started anew knows of none.</summary>
    [Tells(Arrival.Buffs)]
    static void TellFeuds(Player player)
    {
        foreach (var enemy in player.Note<Standing>().Feuds.Keys) TellEnmity(player, enemy, isOn: true);
    }

    /// <summary>What is struck in a contest is forgotten when it ends.</summary>
    [On]
    void Quarrel(Player victim, Hurt deed)
    {
        if (deed.By.Answerable is not Player attacker || attacker == victim) return;
        if (Contests.Exists(contest => contest(attacker, victim) is not null)) return;
        SetFeud(victim, attacker, Clock.In(feudSeconds));
        SetFeud(attacker, victim, Clock.In(feudSeconds));
    }

    [On]
    void Outgrow(Player player, Levelled deed)
    {
        int level = Tables.Setting<int>(shieldedBelow);
        if (deed.From < level && player.Level >= level) Retell(player);
    }

    bool AreFoes(Figure attacker, Figure target)
    {
        foreach (var contest in Contests)
            if (contest(attacker, target) is { } foes) return foes;
        if (target.Sheet[Stat.AttackRelation] == 1 || Truces.Exists(holds => holds(attacker, target))) return false;
        var (mine, theirs) = ((int)attacker.Sheet[Stat.Camp], (int)target.Sheet[Stat.Camp]);
        if (attacker is Player one && target is Player other)
        {
            if (one.Note<Standing>().Feuds.ContainsKey(other)) return true;
            if (one.Sheet[Stat.PKMode] == AttackModes.Free) return IsFairGame(other, one);
        }
        return attacker is Player && target is Npc || Tables.Find<CampRow>(mine)?.HostileRelation.GetValueOrDefault(theirs) == hostile;
    }

    /// <summary>Peace shields only newcomers. A resident strikes nobody who hasn't chosen to fight everybody, too.</summary>
    bool IsFairGame(Player player, Player attacker) => attacker.IsResident
        ? player.Sheet[Stat.PKMode] == AttackModes.Free
        : player.Sheet[Stat.PKMode] != AttackModes.Peace || player.Level >= Tables.Setting<int>(shieldedBelow);

    void FollowMode(Player player)
    {
        var standing = player.Note<Standing>();
        long mode = player.Sheet[Stat.PKMode];
        if (mode == standing.Mode) return;
        standing.Mode = mode;
        Retell(player);
    }

    void SetFeud(Player player, Player enemy, long? until)
    {
        var feuds = player.Note<Standing>().Feuds;
        bool had = feuds.ContainsKey(enemy);
        if (until is { } moment) feuds[enemy] = moment;
        else feuds.Remove(enemy);
        if (had == until.HasValue) return;
        TellEnmity(player, enemy, isOn: !had);
        if (player.View.Seen.Contains(enemy)) Tell(player, enemy);
    }

    static void TellEnmity(Player player, Player enemy, bool isOn)
    {
        const int added = 1, removed = 2;
        player.Send(new GCPushEnmity { PlayerID = enemy.Id, Type = isOn ? added : removed });
    }

    void Tell(Player viewer, Figure other)
    {
        var record = new PBCharacterInfo { ObjId = other.Id };
        record.AddCharAttr(Relation(viewer, other));
        viewer.Send(new GCFreashPlayerAttr { CharInfo = record });
        if (other.Note<Companion>().Pet is { } pet && pet.Viewers.Contains(viewer)) Tell(viewer, pet);
    }

    /// <summary>What a client is told of it.</summary>
    public CharacterAttr Relation(Player viewer, Figure figure) =>
        new() { Key = (int)Stat.AttackRelation, Value = figure.Answerable != viewer && AreFoes(viewer, figure.Answerable) ? 0 : 1 };
}
