namespace Server;

/// <summary>
/// Summons a quest's monster, which only its player sees and fights (or his team, for a team's quest), and which leaves with him.
/// </summary>
sealed class QuestFoes : Feature
{
    [Table("Npc")]
    sealed record OwnedRow(int BelongType);

    sealed class Foe(NpcRow row, Player owner, Team? team) : Npc(owner.Server, row)
    {
        public Player Owner => owner;

        public IEnumerable<Player> Hunters => team?.Members ?? [owner];

        public bool IsFor(Player player) => player == owner || team?.Members.Contains(player) == true;

        protected override void Introduce(PBCharacterInfo record)
        {
            base.Introduce(record);
            record.MasterName = owner.Name;
            foreach (var hunter in Hunters) record.AddBelongObjId(hunter.Id);
        }
    }

    /// <summary>For whom it was summoned; none for other monsters.</summary>
    public static IEnumerable<Player> OwnersOf(Npc monster) => monster is Foe foe ? [foe.Owner] : [];

    protected internal override void Start() => Get<Sides>().Truces.Add((one, other) => IsStranger(one, other) || IsStranger(other, one));

    [On]
    void Summon(Player player, CGCatchCreatMonster wish)
    {
        if (player.Kept<QuestBook>().Find(wish.TaskID) is not { IsComplete: false }) return;
        var row = Tables.Get<QuestRow>(wish.TaskID);
        Require(row.Goal == Goal.KillMonster && Tables.Get<OwnedRow>(row.Numbers[0]).BelongType != 0, Refusal.NoClick);
        Require(row.Work.IsNear(player), Texts.QuestTooFar);
        var (place, monster) = (player.Place!, Tables.Get<NpcRow>(row.Numbers[0]));
        if (FoesOf(player, place).Any(foe => foe.IsAlive && foe.Row == monster)) return;
        var summoned = new Foe(monster, player, row.Kind == QuestKind.Team ? Get<Teams>().Of(player) : null);
        if (row.IsOfRound) Get<Musters>().Arm(summoned, Situation.QuestFoe, summoned.Hunters);
        summoned.IsSeenBy = summoned.IsFor;
        place.Add(summoned, row.Work.At, player.Position - row.Work.At);
        player.Send(new GCSendTaskMonster { TaskID = row.Id, MosnterID = monster.Id });
    }

    [On]
    static void Dismiss(Player player, Left deed)
    {
        foreach (var foe in FoesOf(player, deed.Place)) foe.Remove();
    }

    static IEnumerable<Foe> FoesOf(Player player, Place place) => place.Npcs.OfType<Foe>().Where(foe => foe.Owner == player);

    static bool IsStranger(Figure figure, Figure to) => to is Foe foe && figure is Player player && !foe.IsFor(player);
}
