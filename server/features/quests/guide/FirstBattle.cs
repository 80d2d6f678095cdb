namespace Server;

/// <summary>A new character comes into the world for the first time, and is told the story.</summary>
public sealed record StoryBegan : Deed;

/// <summary>Takes a new character through the night at the Old Gate, from where he left off, and lends him skills for it.</summary>
public sealed class FirstBattle : Feature
{
    const int dungeonId = 48, firstStepInTown = 90048;      // settings

    /// <param name="Skills">Each: the event, 0 to lend or 1 to take back, and the skills.</param>
    [Table("GuideInstancing")]
    sealed record LoanRow(int Profession, int Sex, [Column("skillId")] int[][] Skills, [Column("transfiguration")] int[][] Forms);

    sealed class FirstBattleProgress
    {
        /// <summary>0 for all who aren't in it.</summary>
        public int Event;
    }

    DungeonRow Dungeon => Tables.Get<DungeonRow>(Tables.Setting<int>(dungeonId));

    public bool LendsTransformation(Player player, int id) => Lent(player, row => row.Forms).Contains(id);

    protected internal override void Start() => Get<SkillBooks>().Lenders.Add(player => Lent(player, row => row.Skills));

    [On]
    void Begin(Player player, StoryBegan deed) => player.Kept<FirstBattleProgress>().Event = Dungeon.EventId;

    /// <summary>Who logs in comes into the copy that he is a member of.</summary>
    [On]
    void Resume(Player player, LoggedIn deed)
    {
        if (player.IsResident || player.Kept<FirstBattleProgress>() is not { Event: > 0 and var reached }) return;
        Get<Dungeons>().Open(Dungeon, player.Realm, reached).Members.Add(player.Id);
    }

    [On]
    void Remember(Player player, ReachedEvent deed)
    {
        if (IsIn(player)) player.Kept<FirstBattleProgress>().Event = deed.Event.Id;
    }

    /// <summary>Only its last event leads out.</summary>
    [On]
    void Hold(Player player, AsksToLeaveDungeon deed) =>
        Require(!IsIn(player) || Tables.Find<EventRow>(player.Kept<FirstBattleProgress>().Event) is not { Next: > 0 }, Refusal.Silent);

    [On]
    void TakeShapeBack(Player player, LeftInstance deed)
    {
        if (deed.Instance.Host is Dungeons && deed.Instance.Id == Dungeon.Id) Get<Transformations>().End(player);
    }

    /// <summary>However he has come out, there is no way back.</summary>
    [On]
    void End(Player player, Entered deed)
    {
        if (player.IsResident || deed.Place.IsCopy || player.Kept<FirstBattleProgress>() is not { Event: > 0 } progress) return;
        progress.Event = 0;
        player.Sheet.Refill();
        Get<Guides>().Begin(player, Tables.Setting<int>(firstStepInTown));
    }

    bool IsIn(Player player) => Instances.Of(player.Place, Get<Dungeons>()) is { } instance && instance.Id == Dungeon.Id;

    /// <summary>A client gets a loan while its event runs, and gives it back by that event's end.</summary>
    IEnumerable<int> Lent(Player player, Func<LoanRow, int[][]> column)
    {
        const int lend = 0;
        if (!IsIn(player)) return [];
        int reached = player.Kept<FirstBattleProgress>().Event;
        var changes = Tables.All<LoanRow>().Where(row => (row.Profession, row.Sex) == (player.Role.Profession, player.Role.Sex))
            .SelectMany(column);
        return changes.Where(change => change[0] <= reached && change[1] == lend).SelectMany(change => change[2..])
            .Except(changes.Where(change => change[0] < reached && change[1] != lend).SelectMany(change => change[2..]));
    }
}
